using System.Text.Json;

namespace Gameplay.Campaign;

/// <summary>What is reported of a campaign battle when it ends.</summary>
public sealed class CampaignTrackingBattleEndMemo
{
    public DateTime StartTime { get; set; }

    public int StartWave { get; set; }

    public int StageId { get; set; }

    /// <summary>Seconds of play counted so far.</summary>
    public double PlayTime { get; set; }

    /// <summary>The heroes that fought in it.</summary>
    public HashSet<int> HeroUsed { get; } = [];

    /// <summary>The farthest wave; the boss is the last.</summary>
    public int MaxWave { get; set; }

    /// <summary>What was left of the boss, from 0 to 1.</summary>
    public float BossRemainHp { get; set; } = 1;

    /// <summary>Since when play has not been counted yet.</summary>
    public DateTime LastStartTime { get; set; }

    public BigNumber TotalGoldEarn { get; private set; }

    public void UpdateGoldEarn(BigNumber goldAdd) => TotalGoldEarn += goldAdd;

    public ResourceItem GetGoldEarn() => new(ResourceType.money, (int)MoneyType.gold, TotalGoldEarn);

    public string GetHeroUsed() => JsonSerializer.Serialize(HeroUsed);

    public string GetBattleInfo() => JsonSerializer.Serialize(new Dictionary<string, object>
    {
        ["start_time"] = StartTime.TimeInSeconds(),
        ["start_wave"] = StartWave,
        ["boss_remaining_hp"] = BossRemainHp,
    });
}
