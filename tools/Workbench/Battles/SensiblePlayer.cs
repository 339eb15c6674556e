using AssetLoad;
using Character;
using Gameplay.Campaign;
using Gameplay.Mode;
using Gameplay.Mode.Campaign;
using Gameplay.Mode.Campaign.Message;
using Player;
using PubSub.Scope;
using TimeManager;

namespace Workbench;

/// <summary>
/// Plays as somebody does who follows the quests and only trains: gold goes where it helps most, and a boss that has won
/// is challenged again as soon as there is hope.
/// </summary>
internal sealed class SensiblePlayer(QuestFollower quests) : Component
{
    // Luck may help where strength does not.
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(10);

    private static readonly StatType[] Stats = [.. Enum.GetValues<StatType>().Where(static stat => stat != StatType.none)];
    private double worthOfHealth = 1;
    private double enoughStrength;
    private double enoughHealth;
    private DateTime defeat;

    /// <summary>Whether somebody sits at the game; without them the hero fights on alone.</summary>
    public bool IsThere { get; set; } = true;

    private static PlayerStatsService Training => PlayerService.PlayerStatsService;

    private static double Luck => Training.CurrentPlayerStats.GetCriticalChance() *
        (Training.GetPlayerStat(StatType.critical_damage).GetValueInDouble() - 1);

    private static double Strength => Training.GetPlayerStat(StatType.attack).GetValueInDouble() *
        Training.CurrentPlayerStats.GetAttackSpeed() * (1 + Luck);

    private static double Health => Training.GetPlayerStat(StatType.health).GetValueInDouble();

    protected override void Started()
    {
        WorldMessenger.Sub<CampaignScope, CampaignLoseMessage>(LearnFromDefeat);
        StartRoutine(Play());
    }

    // Who fell needs health, who ran out of time needs strength: as much more as was missing.
    private void LearnFromDefeat()
    {
        var mode = ManagerModeBase.Instance!;
        var hasFallen = mode.Player!.CharacterStatsBridge.IsDead();
        var missing = mode.Object.Get<EnemySpawner>()!.GetBossHealth();
        defeat = TimeService.CurrentTime;
        worthOfHealth = hasFallen ? 2 : 0.3;
        enoughStrength = hasFallen ? 0 : Strength / (1 - Math.Min(missing, 0.9));
        enoughHealth = hasFallen ? Health * 1.05 : 0;
    }

    private StatType FindBest() => Stats.Where(static stat => Training.IsUnlockStat(stat) && !Training.IsMaxLevel(stat))
        .MaxBy(stat => Gain(stat) / Training.GetCostEnhance(stat).GetValueInDouble());

    // By which share one more level makes the hero better.
    private double Gain(StatType stat)
    {
        var config = Singleton.Of<LoadResourceService>().LoadCsv<HeroConfigData>();
        var start = config.GetHeroBaseStats(PlayerService.HeroService.GetHeroUsing()).Stats.GetStat(stat);
        var step = config.GetStatAddPerLevel(stat);
        var share = 1.0 / (Training.GetStatLevel(stat) - 1 + (start / step));
        return stat switch
        {
            StatType.attack or StatType.attack_speed => share,
            StatType.health => share * worthOfHealth,
            StatType.health_regen => 0.1 * share * worthOfHealth,
            StatType.critical_chance => share * Luck / (1 + Luck),
            StatType.critical_damage => step.GetValueInDouble() * Training.CurrentPlayerStats.GetCriticalChance() / (1 + Luck),
            _ => step.GetValueInDouble(),
        };
    }

    private IEnumerator<Wait> Play()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            if (!IsThere)
            {
                continue;
            }

            quests.Follow();
            while (Training.OnStatEnhance(FindBest(), 1))
            {
            }

            if (PlayerService.CampaignService.CurrentWave == CampaignConstant.WAVE_LOOP &&
                ((Strength >= enoughStrength && Health >= enoughHealth) || TimeService.CurrentTime - defeat > Patience))
            {
                WorldMessenger.Pub<CampaignScope, ClickFightBossMessage>(default);
            }
        }
    }
}
