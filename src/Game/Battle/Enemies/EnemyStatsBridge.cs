using Character;
using Effect;

namespace Enemy;

/// <summary>The stats of an enemy: those of its kind and level, or those that the game mode has set instead.</summary>
public sealed class EnemyStatsBridge : CharacterStatsBridge
{
    private Stats? customStats;

    public int Level { get; set; } = 1;

    public override void InitStats()
    {
        customStats = null;
        base.InitStats();
    }

    /// <summary>
    /// Replaces some of the usual stats of this kind of enemy by those from the game mode, and fills the health.
    /// </summary>
    public void InitStatCustom(Stats statReplace)
    {
        customStats = statReplace;
        base.InitStats();
    }

    protected override Stats LoadStats()
    {
        var behaviour = (EnemyBehaviour)CharacterBridge.CharacterBehaviour;
        var stats = behaviour.BaseData.GetStats(behaviour.IsBoss, Level);
        foreach (var (type, value) in customStats?.AllStats ?? stats.AllStats)
        {
            stats.ReplaceStat(type, value);
        }

        return EffectHelper.GetStatChangeFromEffects(
            PlayerService.EffectService.GetEffectData(EffectTarget.enemy, EffectType.stat_change), stats);
    }

    protected override void Created()
    {
        base.Created();
        MessengerExtension.Sub(this, MessageId.effect_passive_changed, _ => ReloadStats());
    }
}
