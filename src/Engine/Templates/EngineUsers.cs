using System.Reflection;

namespace Engine;

/// <summary>The engine and whatever is built upon it, as far as it is loaded: there are the classes that content names.</summary>
internal static class EngineUsers
{
    public static IEnumerable<Assembly> Assemblies => AppDomain.CurrentDomain.GetAssemblies().Where(UsesEngine);

    private static bool UsesEngine(Assembly assembly)
    {
        var engine = typeof(EngineUsers).Assembly;
        return assembly == engine
            || (
                !assembly.IsDynamic
                && Array.Exists(assembly.GetReferencedAssemblies(), r => r.Name == engine.GetName().Name)
            );
    }
}
