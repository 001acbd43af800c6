namespace GameServer;

/// <summary>Steps through the bytes of <see cref="SavedCells"/> with <c>foreach</c>, and copies nothing.</summary>
internal ref struct CellReader(ReadOnlySpan<byte> bytes)
{
    private ReadOnlySpan<byte> rest = bytes.IsEmpty ? bytes : bytes[sizeof(int)..];

    public ReadOnlySpan<byte> Key { get; private set; }
    public ReadOnlySpan<byte> Value { get; private set; }
    public int Version { get; private set; }

    /// <summary>The cell's whole entry.</summary>
    public ReadOnlySpan<byte> Record { get; private set; }

    public readonly CellReader Current => this;

    public readonly CellReader GetEnumerator() => this;

    public bool MoveNext()
    {
        if (rest.IsEmpty)
            return false;
        var start = rest;
        Key = Take(ReadNumber());
        Value = Take(ReadNumber());
        Version = ReadNumber();
        Record = start[..^rest.Length];
        return true;
    }

    private ReadOnlySpan<byte> Take(int length)
    {
        var taken = rest[..length];
        rest = rest[length..];
        return taken;
    }

    // Seven bits a byte, the lowest first, as BinaryWriter writes them.
    private int ReadNumber()
    {
        for (int number = 0, shift = 0; ; shift += 7)
        {
            var part = Take(1)[0];
            number |= (part & 0x7f) << shift;
            if (part < 0x80)
                return number;
        }
    }
}
