using Engine;

namespace Game;

/// <summary>The ribbon with the title of a window, which short messages keep off.</summary>
public sealed class TitleRibbon : Component;
