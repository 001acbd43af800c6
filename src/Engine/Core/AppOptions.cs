namespace Engine;

/// <summary>What a host hands to a new game.</summary>
public sealed class AppOptions
{
    public required ContentStore Content { get; set; }
    public required IDevice Device { get; set; }

    /// <summary>The scene to start with, a template under <c>scenes/</c>; none starts an empty one.</summary>
    public string? FirstScene { get; set; }
    public Action? BeforeFirstScene { get; set; }
    public Action? AfterFirstScene { get; set; }

    /// <summary>Seeds the cosmetic draws of <see cref="Chance"/>.</summary>
    public int Seed { get; set; } = Environment.TickCount;

    /// <summary>The calendar's clock.</summary>
    public TimeProvider Wall { get; set; } = TimeProvider.System;

    /// <summary>Where log lines go.</summary>
    public Action<LogLine>? Log { get; set; }
}
