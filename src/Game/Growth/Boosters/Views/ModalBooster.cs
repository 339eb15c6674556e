using Booster;
using Shop;
using Tutorial;
using UnlockFeature;

[assembly: ModalView<ModalBooster>(ModalType.modal_booster)]

namespace Booster;

/// <summary>The modal with the boosters, the VIP level that ads raise, and the pack with the auto booster.</summary>
public sealed class ModalBooster : Modal
{
    private readonly ShopPackBanner pack = new() { Active = false };
    private readonly BoosterElement[] boosters =
        [.. PlayerService.BoosterService.Boosters.Select(static booster => new BoosterElement(booster))];

    public override IReadOnlyList<Sample> Samples =>
    [
        new("new"),
        new("running") { Prepare = static () => UseBoosters(1) },
        new("endless")
        {
            Prepare = static () =>
            {
                UseBoosters(9);
                PlayerService.BoosterService.OnUnlockAutoBooster();
                PlayerService.BoosterService.UpdateRealTime(1);
            },
        },
    ];

    public override void Initialize(object[] args)
    {
        if (PlayerService.ShopService.GetOffers(PackType.auto_booster, ShopResetType.none).FirstOrDefault() is { } offer)
        {
            pack.InitData(offer);
            pack.Active = true;
            Tracking.FirebaseProductShowTracker.LogProductShow(
                offer.PackData!.GameProductId, Tracking.ProductShowPositionType.pop_up_auto_blessing, 0);
        }
    }

    // If the main quest is about boosters, the tutorial hand points at one that is free.
    public override void DidPushEnter()
    {
        if (PlayerService.QuestService.IsMainQuestIn(FeatureType.booster) &&
            Array.Find(boosters, static booster => booster.FreeButton.Active) is { } booster)
        {
            TutorialHand.PointAt(this, booster.FreeButton, TutorialHandDirection.right_up, afterFrames: 2);
        }
    }

    protected override Node Build() => new ModalPanel(Text("feature_name_booster"))
    {
        TitleIcon = "icon_booster/2",
        HasCloseButton = true,
        Gap = 16,
        Children =
        [
            new BoosterVipController(),
            .. boosters,
            pack,
        ],
    };

    private static void UseBoosters(int times)
    {
        var service = PlayerService.BoosterService;
        for (var i = 0; i < times; i++)
        {
            service.GetBoosterFree(1);
            service.OnReceiveBooster(2);
            service.UpdateRealTime(600);
        }
    }
}
