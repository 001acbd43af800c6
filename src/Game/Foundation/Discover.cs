namespace Game;

/// <summary>Lets a folder add a stat source, a badge set or a starter without editing a common list.</summary>
public static class Discover
{
    /// <summary>One new instance of every class derived from <typeparamref name="T"/>, ordered by name.</summary>
    public static T[] All<T>() =>
        [
            .. typeof(T)
                .Assembly.GetTypes()
                .Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(T)))
                .OrderBy(type => type.Name, StringComparer.Ordinal)
                .Select(type => (T)Activator.CreateInstance(type)!),
        ];
}
