using System.Reflection;

namespace Utils;

/// <summary>What the features add to a common list. Each adds its own in a part of one class, as a public property.</summary>
/// <remarks>
/// <code>
/// public sealed partial class EffectSources
/// {
///     public EffectSource Relics { get; } = new(EffectRound.others, static () => PlayerService.RelicService.Effects);
/// }
/// </code>
/// A property may also hold several. The one instance belongs to the running game: <c>Singleton.Of&lt;EffectSources>()</c>.
/// </remarks>
public abstract class Registry<T>
    where T : class
{
    // The properties of a derived class have their values before this runs.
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

    /// <summary>All that was added, in the order of the features.</summary>
    public List<T> Entries { get; }

    /// <summary>Adds one that no feature has, such as what is only tried out.</summary>
    public void Add(T entry) => Entries.Add(entry);
}
