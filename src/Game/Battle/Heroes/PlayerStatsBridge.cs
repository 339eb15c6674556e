using Gameplay;
using Player.Message;

namespace Character;

/// <summary>The hero's stats as the player has made them, kept in step during the fight, and its healing each second.</summary>
public sealed class PlayerStatsBridge : CharacterStatsBridge
{
    // Who holds the button trains many times a second.
    private const double ShineTime = 0.5;
    private Routine healing;
    private double shineEnd;

    public override void InitStats()
    {
        base.InitStats();
        healing.Stop();
        healing = StartRoutine(AutoRegenHealthPlayer());
    }

    protected override Stats LoadStats() => PlayerService.PlayerStatsService.CurrentPlayerStats;

    protected override void NotifyCharacterDie()
    {
        healing.Stop();
        base.NotifyCharacterDie();
    }

    protected override void Created()
    {
        base.Created();
        WorldMessenger.Sub<PlayerStatEnhanceMessage>(OnStatEnhanceSuccess).AddTo(this);
        WorldMessenger.Sub<PlayerStatChange>(() => ChangeStats(LoadStats())).AddTo(this);
    }

    private void OnStatEnhanceSuccess()
    {
        ChangeStats(LoadStats());
        if (IsEnabled && Clock.RealTime >= shineEnd)
        {
            shineEnd = Clock.RealTime + ShineTime;
            GamePlayHelper.ShowEffect("effects/level_up", CharacterBridge, Object.Position);
        }
    }

    private IEnumerator<Wait> AutoRegenHealthPlayer()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            ChangeHealth(isAdd: true, CurrentStats.GetStat(StatType.health_regen));
        }
    }
}
