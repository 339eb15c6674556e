using System.Globalization;

namespace PlayerData;

/// <summary>All types of rewards. Each feature adds its own in a part of this class.</summary>
public sealed partial class ResourceKinds : Registry<ResourceKind>
{
    public ResourceKind ItemRandom { get; } = new(ResourceType.item_random)
    {
        PictureKey = static _ => LoadSpriteService.LoadShopBundleDecor("mysterious_pack"),
        CardKey = static rarity => LoadSpriteService.LoadHolderRaritySprite((RarityEnum)rarity),
        NameKey = static rarity => $"{(RarityEnum)rarity}",
        ExplanationKey = static _ => LocalizeConstant.PREVIEW_ITEM_RANDOM,
        GetContent = static reward => Singleton.Of<ItemRandomService>()
            .RandomItems(((RarityEnum)reward.ResourceId, reward.ResourceBigNumber.GetValueInInteger())),
    };

    /// <summary>All entries, in the order of their types.</summary>
    public static IEnumerable<ResourceKind> All =>
        Singleton.Of<ResourceKinds>().Entries.OrderBy(static kind => kind.ResourceType).ThenBy(static kind => kind.Id);

    /// <summary>Finds the entry for a reward: its own, or else that of the whole type. Null if there is none.</summary>
    public static ResourceKind? Find(ResourceType type, int id = ResourceKind.AnyId)
    {
        ResourceKind? found = null;
        foreach (var kind in Singleton.Of<ResourceKinds>().Entries)
        {
            if (kind.ResourceType == type && (kind.Id == id || (kind.Id == ResourceKind.AnyId && found is null)))
            {
                found = kind;
                if (kind.Id == id)
                {
                    break;
                }
            }
        }

        return found;
    }

    /// <summary>Describes a perk that a pack gives permanently, or for as long as the pack lasts.</summary>
    private static ResourceKind MakePerk(ResourceType type, string picture) => new(type)
    {
        PictureKey = _ => picture,
        ExplanationKey = _ => $"preview_{type}",
        ShowsAmount = false,

        // Nothing to do here: the feature that sells the pack applies the perk.
        GiveToPlayer = static _ => { },
    };

    /// <summary>Returns a function that inserts an id into a text key, as in pet_name_3.</summary>
    private static Func<int, string> KeyWithId(string pattern) =>
        id => string.Format(CultureInfo.InvariantCulture, pattern, id);

    /// <summary>Returns a function that inserts the name of an enum member into a text key, as in preview_money_gold.</summary>
    private static Func<int, string> KeyWithName<T>(string pattern)
        where T : struct, Enum =>
        id => string.Format(CultureInfo.InvariantCulture, pattern, Enum.ToObject(typeof(T), id));
}
