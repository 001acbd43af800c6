/*
 * Stands in for the game: registers itself as the current host, collects the passes that libraries
 * ask for and the failures they report, and runs the passes when a test calls Frames.
 */
namespace Libraries.Tests;

/// <summary>A minimal host for the libraries, current on this thread until it is disposed.</summary>
internal sealed class TestHost : IHost, IDisposable
{
    private readonly Dictionary<Type, object> shared = [];
    private readonly List<Action<float>> passes = [];

    public TestHost() => Host.Current = this;

    public List<(Exception Failure, object? About)> Failures { get; } = [];

    public T Shared<T>()
        where T : class, new()
    {
        // One instance per type and host, made on first request, so a new host starts with none.
        if (!shared.TryGetValue(typeof(T), out var known))
            shared.Add(typeof(T), known = new T());
        return (T)known;
    }

    public void EveryFrame(Action<float> pass) => passes.Add(pass);

    public void Report(Exception failure, object? about = null) => Failures.Add((failure, about));

    public void Frames(int count, float delta)
    {
        // ForEach throws if a pass registers another one.
        while (count-- > 0)
            passes.ForEach(pass => pass(delta));
    }

    public void Dispose() => Host.Current = null;
}
