namespace ContentBuilder.Sounds;

/// <summary>Pans the voices of a tune and adds one shared reverb.</summary>
static class Mixdown
{
    /// <summary>Takes the voices as they come, so that not all of them are in memory at once.</summary>
    public static float[][] Run(IEnumerable<(Part Part, float[] Samples)> voices, float roomSeconds, bool once)
    {
        float[] left = [];
        float[] right = [];
        float[] toRoom = [];
        foreach (var (part, samples) in voices)
        {
            var length = samples.Length + (once ? (int)(roomSeconds * ISource.Rate) : 0);
            if (length > left.Length)
            {
                Array.Resize(ref left, length);
                Array.Resize(ref right, length);
                Array.Resize(ref toRoom, length);
            }
            var (sin, cos) = MathF.SinCos((part.Pan + 1) * MathF.PI / 4);
            for (var i = 0; i < samples.Length; i++)
            {
                var sample = samples[i] * part.Gain;
                left[i] += sample * cos;
                right[i] += sample * sin;
                toRoom[i] += sample * part.Room;
            }
        }
        var room = new Reverb(roomSeconds);
        if (!once)
            room.Enter(toRoom);
        for (var i = 0; i < left.Length; i++)
        {
            var heard = room.Next(toRoom[i]);
            left[i] += heard.Left;
            right[i] += heard.Right;
        }
        if (once)
            return Recording.Trim(left, right);
        Recording.TakeOutOffset(left);
        Recording.TakeOutOffset(right);
        return [left, right];
    }
}
