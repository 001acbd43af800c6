global using static Game.Define;
