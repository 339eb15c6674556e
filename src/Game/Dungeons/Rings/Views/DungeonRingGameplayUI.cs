using Gameplay;
using Gameplay.Dungeon;
using Gameplay.Mode.Dungeon;
using Gameplay.Mode.Message;

namespace UI;

/// <summary>What is seen around the fight on a floor of the ring dungeon.</summary>
public sealed class DungeonRingGameplayUI : Box, IUpdate
{
    private readonly ManagerModeDungeonRing mode;
    private readonly Label levelTxt = new(TextStyle.Title with { Size = 40 }) { Align = TextAlign.Center };
    private readonly UIBossHealth bossHealthUI = new(hasName: false);
    private readonly Label restTxt = new(LocalizeService.GetLocalizedString(LocalizeConstant.RING_DUNGEON_REST), TextStyle.Heading) { Align = TextAlign.Center };
    private readonly DungeonRingProcessUI processUI = new();
    private readonly BaseButtonUI runAwayBtn;

    public DungeonRingGameplayUI(ManagerModeDungeonRing mode)
    {
        this.mode = mode;
        runAwayBtn = new BaseButtonUI(ButtonLook.Red, LocalizeService.GetLocalizedString(LocalizeConstant.RUN_AWAY))
        {
            Width = 330,
            Height = 100,
            Anchor = Anchor.Bottom,
            Margin = (0, 0, 0, 114),
            Clicked = () => UIService.OpenModalPopupWarning(
                mode.GiveUp, LocalizeService.GetLocalizedString(LocalizeConstant.ARE_YOU_SURE_TO_QUIT)).Forget(),
        };
        Children =
        [
            new Column
            {
                Anchor = Anchor.Top,
                Margin = (0, 122, 0, 0),
                Gap = 8,
                Align = Anchor.Top,
                Children =
                [
                    levelTxt,
                    bossHealthUI,
                    restTxt,
                    new UIInGameTimeCount(),
                    new Box { Width = 1048, Corner = 41, Fill = Palette.Ink.WithAlpha(0x66), Padding = (20, 0), Children = [processUI] },
                ],
            },
            new ActivityBossFight(),
            runAwayBtn,
        ];
    }

    // Once it is decided there is nothing to run away from.
    public void Update() => runAwayBtn.Active = mode.Countdown.IsRunning;

    /// <summary>Shows the floor that the player is on.</summary>
    public void InitData()
    {
        if (PlayerService.DungeonService.RingRun is { } run)
        {
            levelTxt.Text = LocalizeService.GetLocalizedString(LocalizeConstant.FLOOR_X, run.CurrentFloor);
            processUI.UpdateStage(run.CurrentFloor - 1);
        }

        restTxt.Active = mode.Step == RingDungeonStep.rest;
        bossHealthUI.Active = false;
    }

    protected override void Created()
    {
        MessengerExtension.Sub(this, MessageId.dungeon_ring_win, _ => bossHealthUI.Active = false);
        MessengerExtension.Sub(this, MessageId.boss_instance_id, boss =>
        {
            if (boss is BossInstanceIdMessage { GameplayMode: GameplayMode.ring_dungeon } message)
            {
                bossHealthUI.Active = true;
                bossHealthUI.InitData(message.BossInstanceId);
            }
        });
    }
}
