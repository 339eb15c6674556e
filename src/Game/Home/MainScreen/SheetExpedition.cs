using Gameplay;
using Notification;
using Tracking;
using Tutorial;
using UnlockFeature;

[assembly: SheetView<SheetExpedition>(SheetType.sheet_expedition)]

namespace UI;

/// <summary>A sheet of the main menu with buttons that lead to features such as the mini game and the mine.</summary>
public sealed class SheetExpedition : Sheet
{
    private static readonly ExpeditionPlace[] Places =
    [
        new(ExpeditionType.tower, ModalType.modal_mini_game, FeatureType.mini_game, NotificationType.expedition_tower, Hues.MiniGame),
        new(ExpeditionType.alchemy, ModalType.modal_alchemy, FeatureType.research, NotificationType.expedition_alchemy, Hues.Alchemy),
        new(ExpeditionType.mine, ModalType.modal_mine, FeatureType.mine, NotificationType.mine, Hues.Mine),
        new(ExpeditionType.world_land, ScreenType.screen_world_land, FeatureType.world_land, NotificationType.expedition_world_land,
            Hues.WorldLand),
        new(ExpeditionType.zodiac, ModalType.modal_zodiac_main, FeatureType.zodiac, NotificationType.zodiac, Hues.Zodiac),
        new(ExpeditionType.artifact, ModalType.modal_artifact_main, FeatureType.artifact, NotificationType.artifact_can_equip,
            Hues.Artifacts),
    ];

    private readonly Dictionary<ExpeditionType, ExpeditionCardUI> cards =
        Places.ToDictionary(static place => place.Type, static place => new ExpeditionCardUI(place));

    public SheetExpedition() => PaletteSwap = Hues.GetPaletteSwap(Hues.Expedition);

    /// <summary>Shows the pointing hand at the button of a feature.</summary>
    public void ShowTutorialHand(ExpeditionType type) =>
        TutorialHand.PointAt(this, cards[type], TutorialHandDirection.left_up, afterFrames: 2);

    public void HideTutorialHand() => TutorialHand.Hide(this);

    protected override Node Build()
    {
        cards[ExpeditionType.tower].Clicked = static () =>
            Open(ModalType.modal_mini_game, FirebaseButtonClickTracker.LogTowerTower);
        cards[ExpeditionType.alchemy].Clicked = static () =>
            Open(ModalType.modal_alchemy, FirebaseButtonClickTracker.LogTowerAlchemy);
        cards[ExpeditionType.mine].Clicked = static () =>
            Open(ModalType.modal_mine, FirebaseButtonClickTracker.LogTowerMine);
        cards[ExpeditionType.world_land].Clicked = static () => UIService.LeaveBattle(static () =>
        {
            Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.world_land);
            FirebaseButtonClickTracker.LogTowerWorldLand();
        });
        cards[ExpeditionType.zodiac].Clicked = static () =>
            Open(ModalType.modal_zodiac_main, FirebaseButtonClickTracker.LogTowerZodiac);
        cards[ExpeditionType.artifact].Clicked = static () =>
            UIService.OpenModalAsync(ModalType.modal_artifact_main, playAnimation: false).Forget();
        return new Box
        {
            Padding = (0, 10, 0, 0),
            Children =
            [
                new SheetPanel(Text("feature_name_expedition"), new CloseSheetButtonUI())
                {
                    Children =
                    [
                        new ScrollView
                        {
                            Grow = 1,
                            Content = new Grid
                            {
                                Columns = 2,
                                Gap = 14,
                                RowGap = 16,
                                Padding = (8, 16, 8, 30),
                                Align = Anchor.Fill,
                                Children = [.. cards.Values],
                            },
                        },
                    ],
                },
            ],
        };
    }

    protected override void Created() => Game.Canvas.RunOnResize(FitCards, Lifetime);

    /// <summary>Divides the additional height of the sheet among the cards.</summary>
    private void FitCards()
    {
        foreach (var card in cards.Values)
        {
            card.Height = ExpeditionCardUI.DefaultHeight + (SheetLayout.ExtraHeight * 2 / cards.Count);
        }
    }

    private static void Open(ModalType modal, Action reportClick)
    {
        UIService.OpenModalAsync(modal).Forget();
        reportClick();
    }
}
