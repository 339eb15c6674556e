using AssetLoad;
using Character;
using Engine;
using Foundation.Singletons;
using Gameplay.Campaign;
using Gameplay.Mode;
using Gameplay.Mode.Campaign.Message;
using Player;
using PlayerData;
using PubSub;
using PubSub.Scope;
using Resource;

namespace Workbench;

/// <summary>
/// Plays as somebody does who only trains: gold goes where it helps most, and a boss that has won is challenged again
/// after some growth.
/// </summary>
internal sealed class SensiblePlayer : Component
{
    private const double Growth = 1.05;

    private static readonly StatType[] Stats = [.. Enum.GetValues<StatType>().Where(static stat => stat != StatType.none)];
    private BigNumber powerAtBoss;
    private double worthOfHealth = 1;

    private static PlayerStatsService Training => PlayerService.PlayerStatsService;

    protected override void Started()
    {
        WorldMessenger.Sub<CampaignScope, Gameplay.Mode.Message.SpawnBossMessage>(() => powerAtBoss = Training.GetPower());
        WorldMessenger.Sub<CampaignScope, CampaignLoseMessage>(LearnFromDefeat);
        StartRoutine(Play());
    }

    private IEnumerable<StatType> Worth() =>
        from stat in Stats
        where Training.IsUnlockStat(stat) && !Training.IsMaxLevel(stat)
        orderby Gain(stat) / Training.GetCostEnhance(stat).GetValueInDouble() descending
        select stat;

    // By which share one more level makes the hero better.
    private double Gain(StatType stat)
    {
        var stats = Training.CurrentPlayerStats;
        var config = Singleton.Of<LoadResourceService>().LoadCsv<HeroConfigData>();
        var start = config.GetHeroBaseStats(PlayerService.HeroService.GetHeroUsing()).Stats.GetStat(stat);
        var step = config.GetStatAddPerLevel(stat);
        var trained = start + (step * (Training.GetStatLevel(stat) - 1));
        var share = trained.IsGreaterThanZero() ? step / trained : 1;
        var luck = stats.GetCriticalChance() * (stats.GetStat(StatType.critical_damage).GetValueInDouble() - 1);
        return stat switch
        {
            StatType.attack or StatType.attack_speed => share,
            StatType.health => share * worthOfHealth,
            StatType.health_regen => 0.1 * share * worthOfHealth,
            StatType.critical_chance => share * luck / (1 + luck),
            StatType.critical_damage => step.GetValueInDouble() * stats.GetCriticalChance() / (1 + luck),
            _ => step.GetValueInDouble(),
        };
    }

    // Who fell needs health, who ran out of time needs strength.
    private void LearnFromDefeat() =>
        worthOfHealth = ManagerModeBase.Instance!.Player!.CharacterStatsBridge.IsDead() ? 2 : 0.3;

    private IEnumerator<Wait> Play()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            while (Worth().First() is var best && Training.OnStatEnhance(best, 1))
            {
            }

            if (PlayerService.CampaignService.CurrentWave == CampaignConstant.WAVE_LOOP &&
                Training.GetPower() > powerAtBoss * Growth)
            {
                WorldMessenger.Pub<CampaignScope, ClickFightBossMessage>(default);
            }
        }
    }
}
