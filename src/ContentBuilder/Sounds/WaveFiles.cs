/*
 * Renders each baked sound through the game's own mixer and saves the result as a WAV file. The
 * public Write starts a test game on the baked content, plays one file at a time on a single
 * source and mixes exactly its length. The private Write then puts a header before the samples and
 * closes the stream it is given.
 */
using Engine;

namespace ContentBuilder.Sounds;

/// <summary>
/// Writes what the game would play into files that any player opens: to hear a change without starting the game.
/// </summary>
public static class WaveFiles
{
    public static void Write(string baked, string folder)
    {
        using var game = new TestGame(options => options.Content = new ContentStore(baked));
        var source = new SceneObject("source").Add<Source>();
        var root = Path.Combine(baked, "sounds");
        foreach (var file in Directory.GetFiles(root, "*", SearchOption.AllDirectories))
        {
            var name = Path.GetRelativePath(root, file).Replace('\\', '/');
            source.Clip = Engine.Sound.Get(name);
            source.Play();
            // The frame count is cut to a whole number before doubling, so left and right samples
            // stay paired.
            var stereo = new float[2 * (int)(source.Clip!.Length * Engine.Sound.Rate)];
            Engine.Sound.Mix(stereo);
            var path = Path.Combine(folder, name + ".wav");
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            Write(File.Create(path), stereo);
        }
    }

    private static void Write(Stream to, float[] stereo)
    {
        const int frame = 4;
        using var writer = new BinaryWriter(to);
        writer.Write("RIFF"u8);
        // The size leaves out the first 8 bytes: 4 for "WAVE", 24 for the format chunk and 8 for
        // the data header make 36.
        writer.Write(36 + stereo.Length * 2);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)2);
        writer.Write(Engine.Sound.Rate);
        writer.Write(Engine.Sound.Rate * frame);
        writer.Write((short)frame);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(stereo.Length * 2);
        foreach (var sample in stereo)
            writer.Write((short)(sample * short.MaxValue));
    }
}
