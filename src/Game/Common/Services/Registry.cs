using System.Reflection;

namespace Utils;

/// <summary>
/// A list to which features add entries. Each feature declares its own as public properties in a part of one partial
/// class.
/// </summary>
/// <remarks>
/// <code>
/// public sealed partial class EffectSources
/// {
///     public EffectSource Relics { get; } = new(EffectGroup.others, static () => PlayerService.RelicService.Effects);
/// }
/// </code>
/// A property may also hold several entries. The game has one instance: <c>Singleton.Of&lt;EffectSources>()</c>.
/// </remarks>
public abstract class Registry<T>
    where T : class
{
    // The properties have their values already: initializers of a derived class run before the constructor of its base.
    protected Registry() => Entries =
    [
        .. GetType().GetProperties(BindingFlags.Instance | BindingFlags.Public)
            .OrderBy(static property => property.MetadataToken)
            .SelectMany(property => property.GetValue(this) switch
            {
                T entry => [entry],
                IEnumerable<T> entries => entries,
                _ => [],
            }),
    ];

    /// <summary>
    /// All entries. The order of entries from different files depends on the names of the files: sort them where it matters.
    /// </summary>
    public List<T> Entries { get; }

    /// <summary>Adds an entry that no feature declares, for tests.</summary>
    public void Add(T entry) => Entries.Add(entry);
}
