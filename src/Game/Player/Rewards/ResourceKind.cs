using Owned;

namespace Resource;

/// <summary>All about one type of reward, or about one id of it: how it looks, what it is called and what becomes of it.</summary>
/// <remarks>
/// What nobody receives or opens can be shown, but not won or sold: its feature is still to come. What a feature gives by
/// selling it is received by doing nothing.
/// </remarks>
public sealed class ResourceKind(ResourceType type, int id = ResourceKind.AnyId)
{
    internal const int AnyId = int.MinValue;

    public ResourceType ResourceType { get; } = type;

    /// <summary>The id for which it stands, or <see cref="AnyId"/>.</summary>
    public int Id { get; } = id;

    /// <summary>Whether there is such an id. Without it there are those that have a rarity, or, where none has, all.</summary>
    public Func<int, bool>? Exists { get; init; }

    /// <summary>The key of the picture of an id, or an empty text.</summary>
    public Func<int, string> Picture { get; init; } = static _ => "";

    /// <summary>The key of the card behind it, in the colour of its rarity or its own. None for what doesn't exist.</summary>
    public Func<int, string> Card { get; init; } = static _ => LoadSpriteService.LoadHolderRaritySprite(RarityEnum.legendary);

    /// <summary>The key of its name.</summary>
    public Func<int, string> Name { get; init; } = id => $"{type}_{id}";

    /// <summary>The key of the line that tells what it is, or an empty text.</summary>
    public Func<int, string> Explanation { get; init; } = static _ => "";

    /// <summary>Whether it says how much there is of it. A lasting perk doesn't.</summary>
    public bool IsCounted { get; init; } = true;

    /// <summary>The family to which it belongs, for things that are owned in copies.</summary>
    public Func<OwnedItems>? Items { get; init; }

    /// <summary>The page that tells all about one of them.</summary>
    public ModalType Page { get; init; }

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
