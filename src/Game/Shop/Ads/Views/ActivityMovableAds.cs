using Ads;
using MovableAds;

[assembly: ActivityView<ActivityMovableAds>(ActivityType.activity_movable_ads)]

namespace MovableAds;

/// <summary>
/// The chest that flies by whenever <see cref="MovableAdsData"/> is published. A click on it offers to open it for an ad.
/// </summary>
public sealed class ActivityMovableAds : Activity, ILateUpdate
{
    private const float FadeDuration = 0.5f;
    private const float ChestSize = 190;
    private const float SideMargin = 40;
    private const float StartY = 330;
    private const float EndY = 460;

    // How fast the chest moves aside when a sheet opens beside the battle. A higher rate is faster.
    private const float FollowRate = 8;

    // While a sheet is open below the battle, the chest is smaller and flies higher, above the heads of the fighters.
    private const float RaisedScale = 0.6f;
    private const float RaisedOffset = -190;

    private readonly MovableChest chest = new() { Anchor = Anchor.Fill };
    private readonly Button chestButton = new() { Active = false, Size = ChestSize, Anchor = Anchor.TopLeft };
    private readonly Picture adIcon = new("icon_menu/ad")
    {
        Size = 62,
        Floats = true,
        Anchor = Anchor.TopRight,
        Offset = new Vector2(8, 6),
    };

    private readonly Box flightArea = new();
    private Chest? currentChest;
    private Tween flight;

    // How far the chest is on its way, from 0 to 1, and the x coordinate at which it turns.
    private float flightProgress;
    private float turnX;

    public override IReadOnlyList<Sample> Samples =>
    [
        new("gems") { Prepare = static () => SendSampleChest(MoneyType.gem), Seconds = 4 },
        new("gold") { Prepare = static () => SendSampleChest(MoneyType.gold), Seconds = 6 },
    ];

    public override void Initialize(object[] args) =>
        WorldMessenger.Sub<MovableAdsData>(ShowMovableAdsWithData).AddTo(this);

    // The rightmost x coordinate at which the chest is fully visible.
    private static float RightmostX => SheetLayout.BattleRight - Game.Canvas.VisibleArea.Left - ChestSize - SideMargin;

    void ILateUpdate.LateUpdate()
    {
        turnX += (RightmostX - turnX) * Math.Min(Clock.RealDelta * FollowRate, 1);
        chestButton.Position = Vector2.Lerp(new Vector2(SideMargin, StartY), new Vector2(turnX, EndY), flightProgress);
        flightArea.Offset = new Vector2(0, Board.IsRaised ? RaisedOffset : 0);
        chestButton.Scale = new Vector2(Board.IsRaised ? RaisedScale : 1);
    }

    protected override Node Build()
    {
        chestButton.Clicked = OnClickedMovableAds;
        chestButton.Add(chest);
        chestButton.Add(adIcon);
        flightArea.Add(chestButton);
        return new WindowArea { Children = [flightArea] };
    }

    private static void SendSampleChest(MoneyType money) => Game.Scene.Root.After(0.3, () => WorldMessenger.Pub(
        new MovableAdsData(12, new ResourceItem(ResourceType.money, (int)money, 20))));

    private void ShowMovableAdsWithData(MovableAdsData data)
    {
        currentChest = new Chest(data.Reward);
        adIcon.Active = !Singleton.Of<AdsService>().CanActiveRemoveAd();
        chest.SetSkin(data.Reward);

        // The chest crosses the screen three times. The old flight is stopped first, as its end would hide the new
        // chest.
        flight.Stop();
        (flightProgress, turnX) = (0, RightmostX);
        chestButton.Active = true;
        chestButton.Alpha = 0;
        chestButton.Animate().FadeTo(1, FadeDuration);
        flight = chestButton.Animate().Delay(FadeDuration)
            .Run(0, 1, data.Duration, Fly, Ease.Linear).Run(1, 0, data.Duration, Fly, Ease.Linear)
            .Run(0, 1, data.Duration, Fly, Ease.Linear).Then(HideMovableAds);

        void Fly(float share) => flightProgress = share;
    }

    protected override void Disabled() => chestButton.Active = false;

    private void HideMovableAds()
    {
        flight.Stop();
        flight = chestButton.Animate().FadeTo(0, FadeDuration).Then(() => chestButton.Active = false);
    }

    private void OnClickedMovableAds()
    {
        // The next chest may come while the player is still being asked about this one.
        if (currentChest is { IsOpened: false } clickedChest)
        {
            UIService.OpenModalAsync(
                ModalType.modal_confim_view_movable_ads,
                args: new ConfirmViewMoveableAdsData(clickedChest.Reward, () => HandleOnViewMovableAds(clickedChest))).Forget();
        }
    }

    private void HandleOnViewMovableAds(Chest clickedChest)
    {
        if (clickedChest.IsOpened)
        {
            return;
        }

        Singleton.Of<AdsService>().OpenMovableChest(clickedChest.Reward, result =>
        {
            clickedChest.IsOpened = true;
            UIService.ShowResult(result);
            if (clickedChest == currentChest)
            {
                HideMovableAds();
            }
        });
    }

    /// <summary>One chest. It stays visible for a moment after it was opened.</summary>
    private sealed class Chest(ResourceItem reward)
    {
        public ResourceItem Reward { get; } = reward;

        public bool IsOpened { get; set; }
    }
}
