namespace Engine;

/// <summary>The settings that a host passes to a new game.</summary>
public sealed class AppOptions
{
    public required ContentStore Content { get; set; }
    public required IDevice Device { get; set; }

    /// <summary>The first scene, a template under <c>scenes/</c>. Null starts with an empty scene.</summary>
    public string? FirstScene { get; set; }
    public Action? BeforeFirstScene { get; set; }
    public Action? AfterFirstScene { get; set; }

    /// <summary>The seed of <see cref="Chance"/>.</summary>
    public int Seed { get; set; } = Environment.TickCount;

    /// <summary>The source of the calendar date and time.</summary>
    public TimeProvider Wall { get; set; } = TimeProvider.System;

    /// <summary>Receives log lines.</summary>
    public Action<LogLine>? Log { get; set; }
}
