using System.Text.Json;

namespace Gameplay.Campaign;

/// <summary>The data that is reported when a campaign battle ends.</summary>
public sealed class CampaignTrackingBattleEndMemo
{
    public DateTime StartTime { get; set; }

    public int StartWave { get; set; }

    public int StageId { get; set; }

    /// <summary>Seconds of play counted so far.</summary>
    public double PlayTime { get; set; }

    /// <summary>The ids of the heroes that fought in the battle.</summary>
    public HashSet<int> HeroUsed { get; } = [];

    /// <summary>The last wave that was reached, as in <see cref="CampaignService.CurrentWave"/>.</summary>
    public int MaxWave { get; set; }

    /// <summary>The share of its health that the boss had left, from 0 to 1.</summary>
    public float BossRemainHp { get; set; } = 1;

    /// <summary>The time until which <see cref="PlayTime"/> is counted.</summary>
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
