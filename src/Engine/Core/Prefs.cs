/*
 * Keeps preferences as one JSON object in memory, read from options.json in the device's data
 * folder when the shared PrefsFile is first needed. The static methods forward to that instance.
 * Set and Delete alter only memory and mark it as changed; the disk is written by Save, which is
 * also added to the app's Quitting and called by Dispose.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Engine;

/// <summary>A small file of device-local preferences: numbers, strings and flags.</summary>
public static class Prefs
{
    public static T Get<T>(string key, T other) => File.Get(key, other);

    public static void Set<T>(string key, T value) => File.Set(key, value);

    /// <summary>
    /// A copy of the keys, so a caller may delete entries while looping over it.
    /// </summary>
    public static IReadOnlyList<string> Keys => [.. File.Values.Select(value => value.Key)];

    public static bool Has(string key) => File.Values.ContainsKey(key);

    public static void Delete(string key) => File.Change(v => v.Remove(key));

    public static void Save() => File.Save();

    /// <summary>
    /// Hides System.IO.File within this class, which is why the nested class spells out the full
    /// name.
    /// </summary>
    private static PrefsFile File => App.Current.Shared<PrefsFile>();

    private sealed class PrefsFile : IDisposable
    {
        private readonly string path = Path.Combine(App.Current.Device.DataFolder, "options.json");
        private bool changed;

        public PrefsFile()
        {
            Values = Read();
            App.Current.Quitting.Add(Save);
        }

        public JsonObject Values { get; }

        /// <summary>
        /// Falls back to other when the key is missing, holds null or has a value that cannot be
        /// read as T, such as a string asked for as an int.
        /// </summary>
        public T Get<T>(string key, T other) =>
            Values[key] is JsonValue value && value.TryGetValue(out T? found) ? found : other;

        // Stored as parsed JSON, so it reads the same before and after a restart: an integer can be read as a float.
        public void Set<T>(string key, T value) =>
            Change(v => v[key] = JsonValue.Create(JsonSerializer.SerializeToElement(value)));

        public void Change(Action<JsonObject> change)
        {
            change(Values);
            changed = true;
        }

        // Writes a temporary file and renames it, so a crash leaves either the old file or the new one.
        public void Save()
        {
            if (!changed)
                return;
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                System.IO.File.WriteAllText(path + ".new", Values.ToJsonString());
                System.IO.File.Move(path + ".new", path, overwrite: true);
                // Reached only when the move succeeded. After a failure the flag stays set, so the
                // next Save tries again.
                changed = false;
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                Log.Warn("Prefs", $"Options were not saved: {failure.Message}");
            }
        }

        public void Dispose() => Save();

        private JsonObject Read()
        {
            try
            {
                // A missing file or a root that is not an object gives empty preferences without a
                // warning. A repeated key counts as a JsonException and gives empty ones with a
                // warning.
                if (System.IO.File.Exists(path))
                    return JsonNode.Parse(
                            System.IO.File.ReadAllText(path),
                            documentOptions: new() { AllowDuplicateProperties = false }
                        ) as JsonObject
                        ?? [];
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or JsonException)
            {
                Log.Warn("Prefs", $"The options file cannot be read and starts anew: {failure.Message}");
            }
            return [];
        }
    }
}
