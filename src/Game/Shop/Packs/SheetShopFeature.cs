using Membership;
using Shop;
using Tracking;
using UnlockFeature.Message;

[assembly: SheetView<SheetShopFeature>(SheetType.sheet_shop_special_feature)]

namespace Shop;

/// <summary>The membership, and the packs that are bought once and last for ever.</summary>
public sealed class SheetShopFeature : Sheet
{
    private readonly ShopPackList<ShopSpecialPackElement> packs = new(ProductShowPositionType.shop_special, isHorizontal: true);

    public override IReadOnlyList<Sample> Samples =>
    [
        new("plain") { Prepare = static () => PlayerService.QuestService.CheatMainQuest(120) },
        new("member")
        {
            Prepare = static () =>
            {
                PlayerService.QuestService.CheatMainQuest(120);
                ModalMembership.CheatMember();
            },
        },
        new("world land", 5) { Prepare = static () => PlayerService.QuestService.CheatMainQuest(120), Seconds = 2 },
        new("angry giant", 7) { Prepare = static () => PlayerService.QuestService.CheatMainQuest(120), Seconds = 2 },
    ];

    /// <summary>Returns the packs that the player can still buy.</summary>
    public static List<PlayerShop> GetPacks() =>
    [
        .. PlayerService.ShopService.GetShopSpecialPacks().Where(static pack => pack.PackData!.PackType != PackType.remove_ad &&
            pack.IsCanPurchaseByLimit && PlayerService.ShopService.IsOfUse(pack.PackData)),
    ];

    public override void WillEnter(object[] args)
    {
        LoadPacks();
        packs.ScrollToPack(args);
    }

    protected override Node Build() => new ScalingBox
    {
        Margin = (-28, 0, -28, 30),
        ContentHeight = 963,
        MaxScale = 1.35f,
        Children = [packs],
    };

    protected override void Created() => WorldMessenger.Sub<UnlockNewFeatureMessage>(LoadPacks).AddTo(this);

    private void LoadPacks() => packs.SetData(GetPacks());
}
