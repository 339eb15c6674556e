using System.Collections;

namespace Utils;

/// <summary>
/// A factory for all classes with a common base, such as all kinds of quests. It finds a class by a key, such as the
/// <c>QuestType</c>.
/// </summary>
/// <remarks>
/// The classes are listed by hand, in a fixed order; a test finds those that are missing.
/// <code>
/// private static readonly KeyedFactory&lt;QuestType, BaseQuest&gt; QuestFactory = new(static quest => quest.QuestType)
/// {
///     static () => new QuestEnhance(),
///     static () => new QuestDailyLogin(),
/// };
/// </code>
/// </remarks>
public sealed class KeyedFactory<TKey, TBase>(Func<TBase, TKey> keyOf) : IEnumerable<TBase>
    where TKey : notnull
    where TBase : class
{
    private readonly List<Func<TBase>> factories = [];
    private readonly Dictionary<TKey, Func<TBase>> factoriesByKey = [];

    /// <summary>Adds a class. If two classes have the same key, <see cref="Create"/> creates the first.</summary>
    public void Add(Func<TBase> create)
    {
        factories.Add(create);
        factoriesByKey.TryAdd(keyOf(create()), create);
    }

    /// <summary>Returns a new instance of the class with a key, or null.</summary>
    public TBase? Create(TKey key) => factoriesByKey.TryGetValue(key, out var create) ? create() : null;

    /// <summary>Returns a new instance of each class.</summary>
    public IEnumerator<TBase> GetEnumerator() => factories.Select(static create => create()).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
