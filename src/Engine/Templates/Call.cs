/*
 * Parses a call written as text, tests which methods fit it and invokes one by reflection. The
 * constructor splits the text into a method name and argument strings, which stay text until a
 * parameter type is known. On picks a method whose parameters accept them, and Run converts them
 * again for the actual invocation. RunAbove does both at call time, walking up from the parent of
 * a copy's root.
 */
using System.Reflection;

namespace Engine;

/// <summary>
/// A method call written in an attribute, like click="Feed(1)". Arguments are numbers, text, or "this" for the calling
/// object.
/// </summary>
internal sealed class Call
{
    private readonly string method;
    private readonly string[] arguments = [];

    public Call(string text)
    {
        // Without a parenthesis the whole text is the name: "Feed" gives no arguments, "Feed(1)"
        // gives the name "Feed" and the argument "1".
        var open = text.IndexOf('(');
        method = (open < 0 ? text : text[..open]).Trim();
        if (open < 0)
            return;
        if (!text.EndsWith(')'))
            throw new FormatException();
        var inner = text[(open + 1)..^1];
        if (inner.Trim() != "")
            arguments = [.. inner.Split(',').Select(a => a.Trim().Trim('\''))];
    }

    /// <summary>The matching method of a type, or null. Methods declared by Component itself do not count.</summary>
    public MethodInfo? On(Type type) =>
        Array.Find(
            type.GetMethods(BindingFlags.Public | BindingFlags.Instance),
            m =>
                m.Name == method
                && m.GetBaseDefinition().DeclaringType!.IsSubclassOf(typeof(Component))
                && Takes(m.GetParameters())
        );

    /// <summary>
    /// Expects a method that On returned for this call, so the arguments are known to fit.
    /// Parameters beyond the written arguments get their declared defaults.
    /// </summary>
    public void Run(Component on, MethodInfo found, SceneObject caller)
    {
        var parameters = found.GetParameters();
        var values = new object?[parameters.Length];
        for (var i = 0; i < values.Length; i++)
            values[i] =
                i < arguments.Length
                    ? Argument(parameters[i].ParameterType, arguments[i], caller)
                    : parameters[i].DefaultValue;
        // DoNotWrapExceptions lets an exception of the method reach the caller as itself, not
        // inside a TargetInvocationException.
        if (found.Invoke(on, BindingFlags.DoNotWrapExceptions, null, values, null) is Task work)
            work.Forget();
    }

    /// <summary>
    /// Looks the method up on the copy's ancestors at call time, for templates that do not contain it.
    /// </summary>
    public void RunAbove(SceneObject top, SceneObject caller)
    {
        for (var at = top.Parent; at != null; at = at.Parent)
        {
            foreach (var component in at.Components)
            {
                if (On(component.GetType()) is not { } found)
                    continue;
                // The nearest match ends the search, so components further up are not called.
                Run(component, found, caller);
                return;
            }
        }
        Log.Warn("Templates", $"Nothing upward has a method {this}.", caller);
    }

    public override string ToString() => $"{method}({string.Join(", ", arguments)})";

    private bool Takes(ParameterInfo[] parameters)
    {
        // One argument fits (int a, int b = 2), but not (int a, int b) or an empty parameter list.
        if (arguments.Length > parameters.Length || !parameters.Skip(arguments.Length).All(p => p.IsOptional))
            return false;
        for (var i = 0; i < arguments.Length; i++)
        {
            var type = parameters[i].ParameterType;
            if (
                arguments[i] == "this"
                    ? type != typeof(SceneObject) && !type.IsAssignableTo(typeof(Component))
                    : !Reads(type, arguments[i])
            )
                return false;
        }
        return true;
    }

    private static bool Reads(Type type, string text)
    {
        try
        {
            // Only whether reading succeeds matters here; failures other than parse errors pass
            // through.
            Value.Read(type, text);
            return true;
        }
        catch (Exception failure) when (Value.IsParseError(failure))
        {
            return false;
        }
    }

    private static object? Argument(Type type, string text, SceneObject caller)
    {
        if (text != "this")
            return Value.Read(type, text).Get();
        // A component parameter gets the caller's first component of that type, or null if it has
        // none.
        return type == typeof(SceneObject)
            ? caller
            : caller.Components.FirstOrDefault(c => c.GetType().IsAssignableTo(type));
    }
}
