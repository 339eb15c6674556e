using Cheat;
using Effect;
using Notification;
using Shop;
using Tracking;
using UnlockFeature;
using Zodiac;

namespace PlayerData;

public static partial class PlayerService
{
    public static ZodiacService ZodiacService => Get<ZodiacService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerZodiacCollection> ZodiacCollection { get; } = new("player_zodiac");
}

public sealed partial class EffectSources
{
    public EffectSource Zodiac { get; } = new(EffectGroup.others, static () => PlayerService.ZodiacService.GetZodiacAllEffects());
}

public sealed partial class NotificationConditions
{
    public NotificationCondition Zodiac { get; } = new(
        NotificationType.zodiac, FeatureType.zodiac, static () => PlayerService.ZodiacService.GetShowNotificationType());
}

public sealed partial class PackRules
{
    public PackRule Zodiac { get; } =
        new(PackType.zodiac, static () => Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.zodiac))
        {
            IsOneTimePackOwned = static () => PlayerService.ZodiacService.IsPackBuffBought(),
        };
}

public sealed partial class PackBonusTexts
{
    public PackBonusText Zodiac { get; } =
        new(ResourceType.zodiac_pack_daily_observation, static () => ZodiacConstant.ZODIAC_PACK_BUFF_TICKET);
}

public sealed partial class ResourceKinds
{
    public ResourceKind ZodiacStarRandom { get; } = new(ResourceType.zodiac_star_random)
    {
        Exists = static rarity => PlayerService.ZodiacService.Config.GetStars((RarityEnum)rarity).Any(),
        PictureKey = static rarity => LoadSpriteService.LoadZodiacStarRarity((RarityEnum)rarity),
        CardKey = static rarity => LoadSpriteService.LoadHolderRaritySprite((RarityEnum)rarity),
        GetContent = static reward => PlayerService.ZodiacService.RandomStar(
            (RarityEnum)reward.ResourceId, reward.ResourceBigNumber.GetValueInInteger()),
    };

    public ResourceKind ZodiacStar { get; } = new(ResourceType.zodiac_star)
    {
        Exists = static id => PlayerService.ZodiacService.Config.GetStar(id) is not null,
        PictureKey = LoadSpriteService.LoadZodiacStar,
        CardKey = static id => LoadSpriteService.LoadHolderRaritySprite(PlayerService.ZodiacService.GetStarRarity(id)),
        NameKey = KeyWithId(LocalizeConstant.ZODIAC_STAR_NAME),
        GiveToPlayer = static reward => PlayerService.ZodiacService.OnReceiveZodiacStar(
            reward.ResourceId, reward.ResourceBigNumber.GetValueInInteger()),
        GetRemainValue = static id => PlayerService.ZodiacService.GetPlayerStar(id)?.Level ?? 0,
    };

    /// <summary>Not a currency that the player keeps: it counts toward the level of the zodiac at once.</summary>
    public ResourceKind ZodiacExp { get; } = new(ResourceType.money, (int)MoneyType.zodiac_exp)
    {
        PictureKey = static _ => LoadSpriteService.LoadCurrencyIcon(MoneyType.zodiac_exp),
        ExplanationKey = KeyWithName<MoneyType>(LocalizeConstant.PREVIEW_MONEY),
        GiveToPlayer = static reward => PlayerService.ZodiacService.OnReceiveZodiacExp(reward.ResourceBigNumber.GetValueInInteger()),
        GetRemainValue = static _ => PlayerService.ZodiacService.GetZodiacCurrentExpByMaxExp().Current,
    };

    public ResourceKind ZodiacPerk { get; } = new(ResourceType.zodiac_pack_daily_observation)
    {
        PictureKey = static _ => LoadSpriteService.LoadCurrencyIcon(MoneyType.zodiac_ticket),
        ExplanationKey = static _ => $"preview_{ResourceType.zodiac_pack_daily_observation}",
        ShowsAmount = false,
        GiveToPlayer = static _ => PlayerService.ZodiacService.OnPurchasePackBuff(),
    };
}

public sealed partial class CheatRows
{
    public CheatRowDefinition Zodiac { get; } = new(CheatRowType.zodiac, "Stars", static row =>
    {
        var id = row.AddNumber("star", "Invalid id");
        var levels = row.AddNumber("levels", "Invalid id");
        row.AddButton("Add", () => UIService.ShowResult(Give([id.Value], levels.Value)));
        row.AddButton("Add to all", () => UIService.ShowResult(Give(GetAllStars(), levels.Value)));
    })
    {
        GivePlenty = static () => Give(GetAllStars(), 12),
    };

    private static IEnumerable<int> GetAllStars() => PlayerService.ZodiacService.Config.Stars.Select(static star => star.Id);

    private static ResultCode Give(IEnumerable<int> stars, int levels)
    {
        CheatException.ThrowIfOutside(levels, 1, ZodiacConstant.STAR_LEVEL_MAX, "Levels");
        List<ResourceItem> rewards = [.. stars.Select(id => new ResourceItem(ResourceType.zodiac_star, id, levels))];
        if (!rewards.TrueForAll(ResourceService.CanAdd))
        {
            throw new CheatException("There is no such star");
        }

        return ResourceService.Give(rewards, EarnSource.cheat, null, ResourceFromType.cheat);
    }
}
