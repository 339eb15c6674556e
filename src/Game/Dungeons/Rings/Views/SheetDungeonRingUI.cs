using Gameplay;

[assembly: SheetView<SheetDungeonRingUI>(SheetType.sheet_dungeon_ring)]

namespace UI;

/// <summary>The tab of the ring dungeon. An unfinished run can be continued here without a key.</summary>
public sealed class SheetDungeonRingUI : SheetDungeonUI
{
    private const int SmithHeroId = 107;
    private const int SecondSmithHeroId = 103;

    protected override bool HasUnfinishedRun => Dungeons.RingRun is not null;

    /// <summary>Continues the unfinished run. During a fight with a big boss, the player is asked first.</summary>
    public static void ContinueRun() => UIService.LeaveBattle(Open);

    /// <summary>Opens the ring dungeon without asking. Call it through <see cref="UIService.LeaveBattle"/>.</summary>
    public static void Open()
    {
        UIService.CloseAllModals();
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.ring_dungeon);
    }

    /// <summary>Asks whether to continue the unfinished run.</summary>
    public static Task AskToContinue() => UIService.OpenModalPopupDungeonConfirm(
        ContinueRun, Text(LocalizeConstant.CONTINUE_RING_DUNGEON), Text(LocalizeConstant.GO_ON), onClickNo: static () =>
        {
            if (Dungeons.OnGetOutOfRingDungeon() is not null)
            {
                UIService.ShowLogicCodePopup(LogicCode.RING_DUNGEON_FINISH);
            }
        });

    protected override DungeonPicture MakePicture() => new(
        Kind,
        LoadSpriteService.LoadHeroBanner(PlayerService.HeroService.GetHeroUsing() == SmithHeroId ? SecondSmithHeroId : SmithHeroId),
        EnemyX);

    protected override Node MakeReward() => new Row
    {
        Grow = 1,
        Gap = 18,
        Align = Anchor.Fill,
        Children =
        [
            MakeStep(new Picture("dungeons/card_ring"), LocalizeConstant.RING_DUNGEON_CHOOSE_CARD),
            MakeArrow(),
            MakeStep(new FigureView("enemies/enemy_e33"), LocalizeConstant.RING_DUNGEON_WIN_FLOOR),
            MakeArrow(),
            MakeStep(new Picture(LoadSpriteService.LoadRingIcon(9)), LocalizeConstant.RING_DUNGEON_FORGE_RING),
        ],
    };

    protected override string GetLevelText(int level) => Dungeons.RingRun is { } run
        ? $"{base.GetLevelText(run.EntryLevel)} · {Text(LocalizeConstant.FLOOR_X, run.CurrentFloor)}"
        : base.GetLevelText(level);

    protected override void Enter()
    {
        if (HasUnfinishedRun)
        {
            ContinueRun();
        }
        else
        {
            UIService.OpenModalAsync(ModalType.modal_dungeon_ring_select_hero, args: false).Forget();
        }
    }

    protected override void Sweep() => UIService.OpenModalAsync(ModalType.modal_dungeon_ring_select_hero, args: true).Forget();

    private static Picture MakeArrow() => new("icon_menu/next") { Size = 56, Tint = new Tint(Palette.Gold), Anchor = Anchor.Middle };

    private static Column MakeStep(Node picture, string text)
    {
        (picture.Width, picture.MinHeight, picture.MaxHeight, picture.Grow) = (230, 160, 270, 4);
        return new Column
        {
            Grow = 1,
            Background = "ui/well",
            Padding = (12, 20),
            Gap = 14,
            Align = Anchor.Top,
            Children =
            [
                new Spacer(),
                picture,
                new Label(Text(text), TextStyle.Strong with { Size = 28 })
                {
                    Align = TextAlign.Center,
                    Wraps = true,
                    Anchor = Anchor.FillWidth,
                },
                new Spacer(),
            ],
        };
    }
}
