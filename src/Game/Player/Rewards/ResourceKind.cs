using Owned;

namespace Resource;

/// <summary>
/// Describes a type of reward, or one reward of that type: how it looks, what it is called and how the player gets it.
/// </summary>
/// <remarks>
/// A reward without <see cref="GiveToPlayer"/> and <see cref="GetContent"/>, such as a ring, can be shown, but tables can't give
/// or sell it: only its own feature does. A perk that takes effect when its pack is bought has an empty
/// <see cref="GiveToPlayer"/>.
/// </remarks>
public sealed class ResourceKind(ResourceType type, int id = ResourceKind.AnyId)
{
    internal const int AnyId = int.MinValue;

    public ResourceType ResourceType { get; } = type;

    /// <summary>The id of the described reward, or <see cref="AnyId"/> for the whole type.</summary>
    public int Id { get; } = id;

    /// <summary>
    /// Whether a reward with this id exists. If this is null, the ids in <see cref="GetRarityData"/> exist, or all ids if
    /// that is null, too.
    /// </summary>
    public Func<int, bool>? Exists { get; init; }

    /// <summary>Returns the asset key of the picture, or an empty text.</summary>
    public Func<int, string> PictureKey { get; init; } = static _ => "";

    /// <summary>
    /// Returns the asset key of the card behind the picture, in the colour of the rarity or of the reward. May be empty
    /// for ids that don't exist.
    /// </summary>
    public Func<int, string> CardKey { get; init; } = static _ => LoadSpriteService.LoadHolderRaritySprite(RarityEnum.legendary);

    /// <summary>Returns the key of the text with the name.</summary>
    public Func<int, string> NameKey { get; init; } = id => $"{type}_{id}";

    /// <summary>Returns the key of the text that explains the reward, or an empty text.</summary>
    public Func<int, string> ExplanationKey { get; init; } = static _ => "";

    /// <summary>Whether the amount is shown. Perks have none.</summary>
    public bool ShowsAmount { get; init; } = true;

    /// <summary>Returns all items of this type; null for types of which the player collects no copies.</summary>
    public Func<OwnedItems>? GetOwnedItems { get; init; }

    /// <summary>The modal with the details of one item.</summary>
    public ModalType DetailsModal { get; init; }

    /// <summary>Gives the reward to the player.</summary>
    public Action<ResourceItem>? GiveToPlayer { get; init; }

    /// <summary>
    /// Returns what the player gets in place of the reward, such as the content of a chest or the item that is drawn for
    /// a random reward. Null if they get the reward itself.
    /// </summary>
    public Func<ResourceItem, IEnumerable<ResourceItem>?>? GetContent { get; init; }

    /// <summary>Returns how much the player has of the reward with this id.</summary>
    public Func<int, double>? GetRemainValue { get; init; }

    /// <summary>Returns the ids of the items by rarity; null for types that are neither summoned nor random items.</summary>
    public Func<IReadOnlyDictionary<RarityEnum, List<int>>>? GetRarityData { get; init; }

    public bool HasId(int id) =>
        Exists?.Invoke(id) ?? GetRarityData?.Invoke().Values.Any(ids => ids.Contains(id)) ?? true;
}
