using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// The members that templates can set on a type: public properties and fields, and everything marked as wired.
/// </summary>
internal sealed class Members
{
    private readonly Dictionary<string, Member> byName = [];

    private readonly Type type;
    private readonly bool hasConstructor;

    public Members(Type type)
    {
        this.type = type;
        hasConstructor = type.IsValueType || type.GetConstructor([]) != null;
        var nullability = new NullabilityInfoContext();
        const BindingFlags own =
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var at = type; at != null && at != typeof(object); at = at.BaseType)
        {
            foreach (var info in at.GetProperties(own))
            {
                if (info.SetMethod is not { } set || !(set.IsPublic || info.IsDefined(typeof(WiredAttribute))))
                    continue;
                Add(
                    new Member(
                        info,
                        info.PropertyType,
                        info.SetValue,
                        info.CanRead ? info.GetValue : null,
                        nullability.Create(info).WriteState == NullabilityState.Nullable
                    )
                    {
                        Names = Names(info),
                    }
                );
            }
            foreach (var info in at.GetFields(own))
            {
                if (!(info.IsPublic && !info.IsInitOnly) && !info.IsDefined(typeof(WiredAttribute)))
                    continue;
                Add(
                    new Member(
                        info,
                        info.FieldType,
                        info.SetValue,
                        info.GetValue,
                        nullability.Create(info).WriteState == NullabilityState.Nullable
                    )
                    {
                        Names = Names(info),
                    }
                );
            }
        }
        Required = [.. byName.Values.Where(m => !m.IsOptional && !m.Type.IsValueType)];
    }

    public IReadOnlyCollection<Member> All => byName.Values;

    /// <summary>The members that must not stay null.</summary>
    public IReadOnlyList<Member> Required { get; }

    /// <summary>Creates an instance. A record without a parameterless constructor is left uninitialized.</summary>
    public object Make() =>
        hasConstructor ? Activator.CreateInstance(type)! : RuntimeHelpers.GetUninitializedObject(type);

    /// <summary>
    /// The member that an attribute may set. Wired parts are excluded, which keeps their names free for parameters.
    /// </summary>
    public Member? Find(string attribute) =>
        byName.GetValueOrDefault(Member.Key(attribute)) is { } member
        && (!member.IsWired || !member.IsPart || member.Item == typeof(Template))
            ? member
            : null;

    private static string? Names(MemberInfo info) => info.GetCustomAttribute<NamesAttribute>()?.Kind;

    // A claimed name wins over a plain one, and a derived type's member over its base's.
    private void Add(Member member)
    {
        if (member.IsClaimed)
            byName[member.Name] = member;
        else
            byName.TryAdd(member.Name, member);
    }
}
