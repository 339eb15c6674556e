using Gameplay.Mode.Dungeon;
using Gameplay.Mode.Message;

namespace UI;

/// <summary>The view around a fight in the ring dungeon.</summary>
public sealed class DungeonRingGameplayUI : Box
{
    private readonly Label levelTxt = new(TextStyle.Title with { Size = 40 }) { Align = TextAlign.Center };
    private readonly UIBossHealth bossHealthUI = new(hasName: false);
    private readonly Label restTxt = new(Text(LocalizeConstant.RING_DUNGEON_REST), TextStyle.Heading) { Align = TextAlign.Center };
    private readonly DungeonRingProcessUI processUI = new();

    public DungeonRingGameplayUI(ManagerModeDungeonRing mode) => Children =
    [
        new BattleFrame(
            () => UIService.OpenModalPopupWarning(
                mode.GiveUp, Text(LocalizeConstant.ARE_YOU_SURE_TO_QUIT)).Forget(),
            levelTxt, bossHealthUI, restTxt, new UIInGameTimeCount(),
            new Box { Width = 1048, CornerRadius = 41, Fill = Palette.Ink.WithAlpha(0x66), Padding = (20, 0), Children = [processUI] }),
    ];

    /// <summary>Shows the floor that the player is on.</summary>
    public void InitData()
    {
        if (PlayerService.DungeonService.RingRun is { } run)
        {
            levelTxt.Text = Text(LocalizeConstant.FLOOR_X, run.CurrentFloor);
            processUI.UpdateStage(run.CurrentFloor - 1);
        }

        restTxt.Active = bossHealthUI.Active = false;
    }

    protected override void Created()
    {
        MessengerExtension.Sub(this, MessageId.dungeon_ring_win, _ => bossHealthUI.Active = false);
        MessengerExtension.Sub(this, MessageId.boss_instance_id, boss => restTxt.Active = ((BossInstanceIdMessage)boss).RestTime > 0);
    }
}
