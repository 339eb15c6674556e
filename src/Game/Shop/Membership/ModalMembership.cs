using IAP;
using Membership;
using Membership.Message;

[assembly: ModalView<ModalMembership>(ModalType.modal_membership)]

namespace Membership;

/// <summary>Shows what members get, and sells the membership.</summary>
public sealed class ModalMembership : Modal, IUpdateRealTime
{
    private readonly Label remainTxt = new(TextStyle.Message with { Color = Palette.Secondary }) { Align = TextAlign.Center, Wraps = true };
    private readonly MainButton purchaseBtn = new(ButtonStyle.Green, IAPHelper.GetPrice(Service.GetGameProductId())) { Width = 540 };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("to buy"),
        new("bought") { Prepare = CheatMember },
    ];

    private static MembershipService Service => PlayerService.MembershipService;

    /// <summary>Makes the player a member without a purchase, for the <see cref="Sample"/>s of views.</summary>
    internal static void CheatMember() => Service.CheatDays(Service.DaysPerPurchase);

    public override void Initialize(object[] args)
    {
        purchaseBtn.Clicked = static () => Singleton.Of<IAPService>().PurchasePack(Service.GetGameProductId());
        WorldMessenger.Sub<MembershipPurchaseSuccess>(LoadData).AddTo(this);
        LoadData();
    }

    void IUpdateRealTime.UpdateRealTime(float dt) => LoadData();

    protected override void Enabled() => SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);

    protected override void Disabled() => SingleBehaviour.Of<TimeUpdateService>().RemoveUpdateRealTime(this);

    protected override Node Build()
    {
        var gifts = new ModuleShowItemRewards { CellSize = 186, Gap = 30 };
        gifts.InitData(Service.GetDailyBonusRewards(), isShowPreview: true);
        return new ModalPanel(Text("feature_name_membership"))
        {
            Hue = Hues.Shop,
            HasCloseButton = true,
            Gap = 20,
            Children =
            [
                new Box
                {
                    Height = 300,
                    Children =
                    [
                        new BannerCard { CardBackground = LoadSpriteService.LoadHolderRaritySprite(RarityEnum.legendary) },
                        new Picture(LoadSpriteService.LoadShopSpecialDecor("membership")) { Size = 290, Anchor = Anchor.Middle },
                        new MembershipDaysBadge { Margin = (0, 12, 20, 0) },
                    ],
                },
                new Label(Text(LocalizeConstant.MEMBERSHIP_EVERY_DAY), TextStyle.Heading with { Color = Palette.Gold }),
                gifts,
                new Label(Text(LocalizeConstant.MEMBERSHIP_ALL_TIME), TextStyle.Heading with { Color = Palette.Gold }),
                new Column { Gap = 10, Children = [.. MembershipPerk.All.Select(MakePerk)] },
                remainTxt,
                new Box { Align = Anchor.Middle, Children = [purchaseBtn] },
            ],
        };
    }

    private static Row MakePerk(MembershipPerk perk) => new()
    {
        Height = 96,
        Background = "ui/row",
        Padding = (14, 10, 20, 14),
        Gap = 22,
        Children =
        [
            new Box { Size = 72, Background = "ui/well", Children = [new Picture(perk.Picture) { Size = 56, Anchor = Anchor.Middle }] },
            new Label(perk.Text, TextStyle.Strong) { Grow = 1 },
        ],
    };

    private void LoadData()
    {
        remainTxt.Active = Service.IsInActiveTime();
        remainTxt.Text = Text(LocalizeConstant.MEMBERSHIP_PERIOD, Service.GetTimeRemain().DaysLeft()) + "\n" +
            Text(LocalizeConstant.MEMBERSHIP_NEXT_X, Service.DaysPerPurchase);
    }
}
