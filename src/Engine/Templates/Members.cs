using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>What templates can fill on one type of component: public properties and fields, and all that is marked as wired.</summary>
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
        Needed = [.. byName.Values.Where(m => !m.IsOptional && !m.Type.IsValueType)];
    }

    public IReadOnlyCollection<Member> All => byName.Values;

    /// <summary>Those that may not stay null.</summary>
    public IReadOnlyList<Member> Needed { get; }

    /// <summary>An object of the type. A record without a plain constructor starts with nothing in it.</summary>
    public object Make() =>
        hasConstructor ? Activator.CreateInstance(type)! : RuntimeHelpers.GetUninitializedObject(type);

    /// <summary>What an attribute may set. Wired parts are found by their own names, so those stay free for parameters.</summary>
    public Member? Find(string attribute) =>
        byName.GetValueOrDefault(Member.Key(attribute)) is { } member
        && (!member.IsWired || !member.IsPart || member.Item == typeof(Template))
            ? member
            : null;

    private static string? Names(MemberInfo info) => info.GetCustomAttribute<NamesAttribute>()?.Kind;

    // A claimed name goes before a plain one, a derived type's before its base's.
    private void Add(Member member)
    {
        if (member.IsClaimed)
            byName[member.Name] = member;
        else
            byName.TryAdd(member.Name, member);
    }
}
