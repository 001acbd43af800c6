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
            foreach (var property in at.GetProperties(own))
            {
                if (property.SetMethod is { } set && (set.IsPublic || IsWired(property)))
                    Add(
                        new(
                            property,
                            property.PropertyType,
                            property.SetValue,
                            property.CanRead ? property.GetValue : null,
                            nullability.Create(property)
                        )
                    );
            }
            foreach (var field in at.GetFields(own))
            {
                if (field is { IsPublic: true, IsInitOnly: false } || IsWired(field))
                    Add(new(field, field.FieldType, field.SetValue, field.GetValue, nullability.Create(field)));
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

    private static bool IsWired(MemberInfo info) => info.IsDefined(typeof(WiredAttribute));

    // A claimed name wins over a plain one, and a derived type's member over its base's.
    private void Add(Member member)
    {
        if (member.IsClaimed)
            byName[member.Name] = member;
        else
            byName.TryAdd(member.Name, member);
    }
}
