namespace Resource;

/// <summary>What can be done with one type of reward, or with one id of it.</summary>
/// <remarks>What nobody receives or opens is only shown; the feature that sells it gives what it stands for.</remarks>
public sealed class ResourceKind(ResourceType type, int id = ResourceKind.AnyId)
{
    internal const int AnyId = int.MinValue;

    public ResourceType ResourceType { get; } = type;

    /// <summary>The id for which it stands, or <see cref="AnyId"/>.</summary>
    public int Id { get; } = id;

    /// <summary>Whether there is such an id. Without it there are those that have a rarity, or, where none has, all.</summary>
    public Func<int, bool>? Exists { get; init; }

    /// <summary>Gives it to the player.</summary>
    public Action<ResourceItem>? Receive { get; init; }

    /// <summary>Takes out what is inside a container, or settles what was left to chance. One that gives none stays closed.</summary>
    public Func<ResourceItem, IEnumerable<ResourceItem>?>? Open { get; init; }

    /// <summary>How much of an id the player has.</summary>
    public Func<int, double>? GetRemainValue { get; init; }

    /// <summary>The ids of each rarity, for the types among which random items are drawn.</summary>
    public Func<IReadOnlyDictionary<RarityEnum, List<int>>>? GetRarityData { get; init; }

    public bool Has(int id) =>
        Exists?.Invoke(id) ?? GetRarityData?.Invoke().Values.Any(ids => ids.Contains(id)) ?? true;
}
