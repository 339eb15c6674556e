using Gameplay;
using Player.Message;

namespace Character;

/// <summary>
/// The stats of the hero, which follow the player's upgrades during the fight. Also heals the hero once a second.
/// </summary>
public sealed class PlayerStatsBridge : CharacterStatsBridge, IPhysicsStep
{
    // Minimum seconds between two level-up effects. Holding the training button raises stats many times a second.
    private const double LevelUpEffectInterval = 0.5;
    private const double HealingInterval = 1;
    private double nextLevelUpEffectTime;
    private double nextHealingTime;

    public override void InitStats()
    {
        base.InitStats();
        nextHealingTime = Clock.Time + HealingInterval;
    }

    void IPhysicsStep.PhysicsStep()
    {
        if (Clock.Time >= nextHealingTime)
        {
            nextHealingTime += HealingInterval;
            ChangeHealth(isAdd: true, CurrentStats.GetStat(StatType.health_regen));
        }
    }

    protected override Stats LoadStats() => PlayerService.PlayerStatsService.CurrentPlayerStats;

    protected override void Created()
    {
        base.Created();
        WorldMessenger.Sub<PlayerStatEnhanceMessage>(OnStatEnhanceSuccess).AddTo(this);
        WorldMessenger.Sub<PlayerStatChange>(ReloadStats).AddTo(this);
    }

    private void OnStatEnhanceSuccess()
    {
        ReloadStats();
        if (IsEnabled && Clock.RealTime >= nextLevelUpEffectTime)
        {
            nextLevelUpEffectTime = Clock.RealTime + LevelUpEffectInterval;
            GamePlayHelper.ShowEffect("effects/level_up", CharacterBridge, Object.Position);
        }
    }
}
