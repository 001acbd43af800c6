namespace Libraries;

/// <summary>A game's free event records. It grows in blocks, so that a fight rarely allocates.</summary>
internal sealed class EventPool<TArg>
{
    private const int FirstBlock = 128;
    private const int NextBlock = 256;

    private readonly Stack<EventRecord<TArg>> free = new(FirstBlock);

    public EventPool() => Add(FirstBlock);

    public EventRecord<TArg> Take()
    {
        if (free.Count == 0)
            Add(NextBlock);
        return free.Pop();
    }

    public void Return(EventRecord<TArg> record)
    {
        record.Clear();
        free.Push(record);
    }

    private void Add(int count)
    {
        while (count-- > 0)
            free.Push(new());
    }
}
