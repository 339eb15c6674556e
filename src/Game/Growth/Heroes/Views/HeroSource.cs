using Ads;
using Direction;
using Player;

namespace UI;

/// <summary>
/// A way to get a hero: the button that leads to the view where the player gets it, and the hint that replaces the
/// button while the player can't get the hero there.
/// </summary>
/// <param name="Direction">Where the button leads; none for a hero that the player gets without going anywhere.</param>
/// <param name="Icon">The picture on the button.</param>
/// <param name="NameKey">The key of the text on the button.</param>
/// <param name="HintKey">The key of the hint.</param>
public sealed record HeroSource(DirectionType Direction, string Icon, string NameKey, string HintKey)
{
    // Built anew each time, as the icon for an ad changes when the player removes the ads.
    private static Dictionary<HeroUnlockConditionType, HeroSource> All => new()
    {
        [HeroUnlockConditionType.seven_day_login] = new(
            DirectionType.none, "", "feature_name_event_7days_login", LocalizeConstant.OBTAIN_HERO_IN_SEVEN_DAY_LOGIN),
        [HeroUnlockConditionType.shop_bundle] = new(
            DirectionType.shop_bundle, "icon_menu/shop", "feature_name_shop", LocalizeConstant.OBTAIN_HERO_IN_SHOP_BUNDLE),
        [HeroUnlockConditionType.battle_pass] = new(
            DirectionType.battle_pass, "icon_menu/battle_pass", "feature_name_battle_pass", LocalizeConstant.OBTAIN_HERO_IN_BATTLE_PASS),
        [HeroUnlockConditionType.first_purchase] = new(
            DirectionType.first_purchase, "icon_menu/gift", "feature_name_first_purchase", LocalizeConstant.OBTAIN_HERO_IN_FIRST_PURCHASE),
        [HeroUnlockConditionType.mine_market] = new(
            DirectionType.mine_market, "icon_expedition/mine", "feature_name_mine", LocalizeConstant.OBTAIN_HERO_IN_MINE_MARKET),
        [HeroUnlockConditionType.guardian_domain] = new(
            DirectionType.guardian_shop, "icon_menu/events", "feature_name_event_angry_giant",
            LocalizeConstant.OBTAIN_HERO_IN_GUARDIAN_SHOP),
        [HeroUnlockConditionType.first_ad_bonus] = new(
            DirectionType.first_ad_bonus, AdsService.ButtonIcon, "watch_an_ad", LocalizeConstant.OBTAIN_HERO_IN_FIRST_AD_BONUS),
    };

    /// <summary>Whether the player gets the hero as a gift, without a choice or a price.</summary>
    public bool IsGift => Direction is DirectionType.none or DirectionType.first_purchase or DirectionType.first_ad_bonus;

    /// <summary>Whether the player can get this hero in this way now.</summary>
    public bool IsAvailable(int heroId) => DirectionService.CanGoto(Direction) && Direction switch
    {
        DirectionType.shop_bundle => PlayerService.ShopService.GetPoolHeroInHeroPack().Contains(heroId),
        DirectionType.battle_pass => PlayerService.BattlePassService.IsHeroInBattlePass(heroId),
        DirectionType.first_purchase => !PlayerService.ShopService.IsClaimedFirstPurchase(),
        _ => true,
    };

    public static HeroSource? Find(HeroUnlockConditionType condition) => All.GetValueOrDefault(condition);
}
