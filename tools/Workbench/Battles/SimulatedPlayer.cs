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
internal sealed class SimulatedPlayer(QuestFollower quests) : Component
{
    // After this time the hero fights the boss again even if he is too weak, as critical hits may help.
    private static readonly TimeSpan MaxWaitForBoss = TimeSpan.FromMinutes(10);

    private static readonly StatType[] Stats = [.. Enum.GetValues<StatType>().Where(static stat => stat != StatType.none)];
    private double healthWeight = 1;
    private double requiredStrength;
    private double requiredHealth;
    private DateTime lastDefeat;

    /// <summary>Whether the player is present. If not, the hero fights on alone.</summary>
    public bool IsPresent { get; set; } = true;

    private static PlayerStatsService Training => PlayerService.PlayerStatsService;

    private static double CriticalBonus => Training.CurrentPlayerStats.GetCriticalChance() *
        (Training.GetPlayerStat(StatType.critical_damage).GetValueInDouble() - 1);

    private static double Strength => Training.GetPlayerStat(StatType.attack).GetValueInDouble() *
        Training.CurrentPlayerStats.GetAttackSpeed() * (1 + CriticalBonus);

    private static double Health => Training.GetPlayerStat(StatType.health).GetValueInDouble();

    protected override void Started()
    {
        WorldMessenger.Sub<CampaignScope, CampaignLoseMessage>(LearnFromDefeat);
        StartCoroutine(Play());
    }

    // If the hero died, the player trains health. If the time ran out, the player trains attack until the hero could
    // have beaten the boss in time.
    private void LearnFromDefeat()
    {
        var mode = ManagerModeBase.Instance!;
        var hasDied = mode.Player!.CharacterStatsBridge.IsDead();
        var missingShare = mode.Object.Get<EnemySpawner>()!.GetBossHealth();
        lastDefeat = TimeService.CurrentTime;
        healthWeight = hasDied ? 2 : 0.3;
        requiredStrength = hasDied ? 0 : Strength / (1 - Math.Min(missingShare, 0.9));
        requiredHealth = hasDied ? Health * 1.05 : 0;
    }

    private StatType FindBestStat() => Stats.Where(static stat => Training.IsUnlockStat(stat) && !Training.IsMaxLevel(stat))
        .MaxBy(stat => GetGain(stat) / Training.GetCostEnhance(stat).GetValueInDouble());

    // Returns by which share one more level of a stat improves the hero.
    private double GetGain(StatType stat)
    {
        var config = Singleton.Of<LoadResourceService>().LoadCsv<HeroConfigData>();
        var startValue = config.GetHeroBaseStats(PlayerService.HeroService.GetHeroUsing()).Stats.GetStat(stat);
        var valuePerLevel = config.GetStatAddPerLevel(stat);
        var gainedShare = 1.0 / (Training.GetStatLevel(stat) - 1 + (startValue / valuePerLevel));
        return stat switch
        {
            StatType.attack or StatType.attack_speed => gainedShare,
            StatType.health => gainedShare * healthWeight,
            StatType.health_regen => 0.1 * gainedShare * healthWeight,
            StatType.critical_chance => gainedShare * CriticalBonus / (1 + CriticalBonus),
            StatType.critical_damage =>
                valuePerLevel.GetValueInDouble() * Training.CurrentPlayerStats.GetCriticalChance() / (1 + CriticalBonus),
            _ => valuePerLevel.GetValueInDouble(),
        };
    }

    private IEnumerator<Wait> Play()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            if (!IsPresent)
            {
                continue;
            }

            quests.Follow();
            while (Training.OnStatEnhance(FindBestStat(), 1))
            {
            }

            if (PlayerService.CampaignService.CurrentWave == CampaignConstant.WAVE_LOOP &&
                ((Strength >= requiredStrength && Health >= requiredHealth) || TimeService.CurrentTime - lastDefeat > MaxWaitForBoss))
            {
                WorldMessenger.Pub<CampaignScope, ClickFightBossMessage>(default);
            }
        }
    }
}
