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
/// Simulates a player who follows the quests and trains. Gold is spent on the stat that helps most, and after a defeat
/// the boss is fought again once the hero is strong enough.
/// </summary>
internal sealed class SensiblePlayer(QuestFollower quests) : Component
{
    // After this time the boss is fought again even if the hero is too weak, as critical hits may help.
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(10);

    private static readonly StatType[] Stats = [.. Enum.GetValues<StatType>().Where(static stat => stat != StatType.none)];
    private double worthOfHealth = 1;
    private double enoughStrength;
    private double enoughHealth;
    private DateTime defeat;

    /// <summary>Whether the player is there. If not, the hero fights on alone.</summary>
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
        StartCoroutine(Play());
    }

    // If the hero fell, the player trains health. If the time ran out, attack, by as much as was missing.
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

    // Returns by which share one more level of a stat improves the hero.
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
