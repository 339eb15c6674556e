using Direction;
using EventAngryGiant;
using Shop;
using SkiaSharp;
using Tracking;

[assembly: ModalView<ModalNotEnoughDungeonKey>(ModalType.modal_not_enough_dungeon_key)]

namespace UI;

/// <summary>Says when the player gets a new key, and where to get more keys.</summary>
public sealed class ModalNotEnoughDungeonKey : NotEnoughModal
{
    private const string DungeonPack = "daily_keys";
    private const string EliteDungeonPack = "weekly_keys";
    private static readonly SKColor Violet = new(0xB0AD4BFF);

    public override IReadOnlyList<Sample> Samples =>
    [
        new("never sold", (int)MoneyType.dungeon_gem_key),
        new("sold", (int)MoneyType.dungeon_relic_key),
    ];

    protected override IReadOnlyList<MoneyType> MissingCurrencies => [(MoneyType)(int)Args[0]];

    protected override Node Build()
    {
        var keyId = (int)Args[0];
        var newDayTimer = new TimeRemainUI(hasClock: true) { Anchor = Anchor.Middle };
        newDayTimer.SetData(PlayerService.DungeonService.GetRemainTimeToRefreshTime(), text: Text(LocalizeConstant.NEW_DAY_IN));
        return new NotEnoughPanel((MoneyType)keyId, Violet, LocalizeConstant.OUT_OF_DUNGEON_KEY, LocalizeConstant.NEED_DUNGEON_KEY)
        {
            Hue = Hues.Dungeons,
            Children =
            [
                newDayTimer,
                .. LoadBundles(keyId),
                .. DirectionService.CanGoto(DirectionType.guardian_shop) && IsSoldInAngryGiantShop(keyId)
                    ? [new OfferRow("icon_currency/trophy", Text(LocalizeConstant.LEAGUE_SHOP), Text(LocalizeConstant.LEAGUE_SHOP_KEY),
                        new BaseButtonUI(ButtonStyle.Blue, Text(LocalizeConstant.GO))
                        {
                            Clicked = static () => OnClickedRedirectionBtn().Forget(),
                        })]
                    : Array.Empty<Node>(),
            ],
        };
    }

    /// <summary>Makes banners for the shop packs that contain the missing key.</summary>
    private static IEnumerable<Node> LoadBundles(int keyId)
    {
        foreach (var product in (string[])[DungeonPack, EliteDungeonPack])
        {
            if (PlayerService.ShopService.GetPack(product) is { PackData: { } data } pack && data.Rewards.Any(item => IsKey(item, keyId)))
            {
                yield return ShopPackBanner.MakeOffer(pack, ProductShowPositionType.pop_up_dungeon, isStacked: false);
            }
        }
    }

    private static bool IsSoldInAngryGiantShop(int keyId) =>
        Singleton.Of<LoadResourceService>().LoadCsv<EventAngryGiantConfigData>().ShopRewards.Any(item => IsKey(item.Reward, keyId));

    private static bool IsKey(ResourceItem reward, int keyId) => reward.ResourceType == ResourceType.money && reward.ResourceId == keyId;

    private static async Task OnClickedRedirectionBtn()
    {
        await UIService.CloseAllModalsAsync();
        Singleton.Of<DirectionService>().GotoFeature(DirectionType.guardian_shop, -1);
    }
}
