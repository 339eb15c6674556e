using Gameplay.Mode;
using Gameplay.Mode.Message;

namespace UI;

/// <summary>What stands around a fight against the clock: above how it goes, below the way out.</summary>
/// <remarks>The bosses whom the mode tells of are followed, if the head has room for their health.</remarks>
public sealed class BattleFrame : Box, IUpdate
{
    private readonly UIBossHealth? bossHealth;
    private readonly BaseButtonUI runAwayBtn;

    /// <param name="onClickRunAway">What a tap on the way out does.</param>
    /// <param name="head">What stands above, one below the other.</param>
    public BattleFrame(Action onClickRunAway, params Node[] head)
    {
        bossHealth = head.OfType<UIBossHealth>().FirstOrDefault();
        runAwayBtn = new BaseButtonUI(ButtonLook.Red, Text(LocalizeConstant.RUN_AWAY))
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

    // Once it is decided there is nothing to run away from.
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
