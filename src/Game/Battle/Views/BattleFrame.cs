using Gameplay.Mode;
using Gameplay.Mode.Message;

namespace UI;

/// <summary>The interface of a fight with a time limit: its status at the top, and a button to run away.</summary>
/// <remarks>
/// If the views at the top contain a <see cref="UIBossHealth"/>, it shows the enemies that the game mode announces.
/// </remarks>
public sealed class BattleFrame : Box, IUpdate
{
    private readonly UIBossHealth? bossHealth;
    private readonly BaseButtonUI runAwayBtn;

    /// <param name="onClickRunAway">Called when the button to run away is clicked.</param>
    /// <param name="head">The views at the top, from top to bottom.</param>
    public BattleFrame(Action onClickRunAway, params Node[] head)
    {
        bossHealth = head.OfType<UIBossHealth>().FirstOrDefault();
        runAwayBtn = new BaseButtonUI(ButtonStyle.Red, Text(LocalizeConstant.RUN_AWAY))
        {
            Width = 330,
            Height = 100,
            Anchor = Anchor.Bottom,
            Margin = (0, 0, 0, 36),
            Clicked = onClickRunAway,
        };
        Children =
        [
            new Column { Anchor = Anchor.Top, Margin = (0, 122, 0, 0), Gap = 8, Align = Anchor.Top, Children = head },
            new ActivityBossFight(),
            runAwayBtn,
        ];
    }

    // The button is hidden once the fight is decided.
    public void Update() => runAwayBtn.Active =
        ManagerModeBase.Instance is { IsSpawningBoss: true } or { Countdown.IsRunning: true };

    protected override void Created() => MessengerExtension.Sub(this, MessageId.boss_instance_id, boss =>
    {
        var message = (BossInstanceIdMessage)boss;
        if (bossHealth is not null && message.GameplayMode == ManagerModeBase.Instance?.GameplayMode)
        {
            bossHealth.Active = message.RestTime <= 0;
            bossHealth.InitData(message.BossInstanceId);
        }
    });
}
