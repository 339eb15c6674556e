using System.Collections;

namespace Utils;

/// <summary>The classes of a family, such as all kinds of quests, and the key of each, such as its <c>QuestType</c>.</summary>
/// <remarks>
/// A family lists its classes itself, in a fixed order; a test finds those that were forgotten.
/// <code>
/// private static readonly ClassFamily&lt;QuestType, BaseQuest&gt; AllQuests = new(static quest => quest.QuestType)
/// {
///     static () => new QuestEnhance(),
///     static () => new QuestDailyLogin(),
/// };
/// </code>
/// </remarks>
public sealed class ClassFamily<TKey, TBase>(Func<TBase, TKey> keyOf) : IEnumerable<TBase>
    where TKey : notnull
    where TBase : class
{
    private readonly List<Func<TBase>> classes = [];
    private readonly Dictionary<TKey, Func<TBase>> byKey = [];

    /// <summary>Adds a class. Where two have one key, the first is made for it.</summary>
    public void Add(Func<TBase> make)
    {
        classes.Add(make);
        byKey.TryAdd(keyOf(make()), make);
    }

    /// <summary>A new instance of the class with a key, or none.</summary>
    public TBase? Create(TKey key) => byKey.TryGetValue(key, out var make) ? make() : null;

    /// <summary>A new instance of each class.</summary>
    public IEnumerator<TBase> GetEnumerator() => classes.Select(static make => make()).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
