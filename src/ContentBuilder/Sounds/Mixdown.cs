namespace ContentBuilder.Sounds;

/// <summary>Puts the voices of a tune side by side into one room.</summary>
static class Mixdown
{
    public static float[][] Run(List<(Part Part, float[] Samples)> voices, float roomSeconds, bool once)
    {
        var length = voices.Max(voice => voice.Samples.Length) + (once ? (int)(roomSeconds * ISource.Rate) : 0);
        float[] left = new float[length], right = new float[length], toRoom = new float[length];
        foreach (var (part, samples) in voices)
        {
            var (sin, cos) = MathF.SinCos((part.Pan + 1) * MathF.PI / 4);
            for (var i = 0; i < samples.Length; i++)
            {
                var sample = samples[i] * part.Gain;
                left[i] += sample * cos;
                right[i] += sample * sin;
                toRoom[i] += sample * part.Room;
            }
        }
        var room = new Room(roomSeconds);
        if (!once) foreach (var sample in toRoom) room.Next(sample);        // a loop's end already rings in its start
        for (var i = 0; i < length; i++)
        {
            var heard = room.Next(toRoom[i]);
            left[i] += heard.Left;
            right[i] += heard.Right;
        }
        return once ? Recording.Trim(left, right) : [Recording.WithoutOffset(left), Recording.WithoutOffset(right)];
    }
}
