// The enums that the whole game shares; each is declared in the Define.cs of its folder.
global using static Game.Define;
