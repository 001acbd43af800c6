namespace Game;

/// <summary>Asks a popup to open on one of its pages, and on a tab within that page.</summary>
public sealed record PageRequest(int Page, int Tab = 0);
