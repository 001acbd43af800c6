using System.Reflection;

namespace Engine;

/// <summary>The engine and the loaded assemblies that reference it. They hold the classes that content names.</summary>
internal static class GameAssemblies
{
    public static IEnumerable<Assembly> Assemblies => AppDomain.CurrentDomain.GetAssemblies().Where(UsesEngine);

    private static bool UsesEngine(Assembly assembly)
    {
        var engine = typeof(GameAssemblies).Assembly;
        return assembly == engine
            || (
                !assembly.IsDynamic
                && Array.Exists(assembly.GetReferencedAssemblies(), r => r.Name == engine.GetName().Name)
            );
    }
}
