namespace ContentBuilder.Sounds;

/// <summary>Pans the voices of a tune and adds one shared reverb.</summary>
internal static class Mixdown
{
    /// <summary>Takes the voices as they come, so that not all of them are in memory at once.</summary>
    public static float[][] Run(IEnumerable<(Part Part, float[] Samples)> voices, float roomSeconds)
    {
        float[] left = [];
        float[] right = [];
        float[] toRoom = [];
        foreach (var (part, samples) in voices)
        {
            if (samples.Length > left.Length)
            {
                Array.Resize(ref left, samples.Length);
                Array.Resize(ref right, samples.Length);
                Array.Resize(ref toRoom, samples.Length);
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
        room.Enter(toRoom);
        for (var i = 0; i < left.Length; i++)
        {
            var heard = room.Next(toRoom[i]);
            left[i] += heard.Left;
            right[i] += heard.Right;
        }
        Recording.TakeOutOffset(left);
        Recording.TakeOutOffset(right);
        return [left, right];
    }
}
