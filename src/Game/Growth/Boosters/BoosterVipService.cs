using Ads;
using Ads.Message;
using Booster.Message;
using Effect;

namespace Booster;

/// <summary>The VIP level, which gives lasting bonuses. Computed from the number of all ads ever watched.</summary>
public sealed class BoosterVipService
{
    private readonly IReadOnlyList<BoosterVipLevelCsv> levels =
        Singleton.Of<LoadResourceService>().LoadCsv<BoosterConfigData>().VipLevels;

    public BoosterVipService()
    {
        Level = ComputeLevel();
        WorldMessenger.Sub<WatchAdSucceed>(UpdateLevel);
        WorldMessenger.Sub<PlayerData.Message.SelectSnapshotFinish>(() => Level = ComputeLevel(), SubscriberPriority.DerivedValues);
    }

    /// <summary>The present VIP level; 0 before the first is reached.</summary>
    public int Level { get; private set; }

    /// <summary>Whether there is no further level.</summary>
    public bool IsMaxLevel => Level >= levels[^1].Level;

    public static int GetNumberWatchAds() => Singleton.Of<AdsService>().GetAdCount();

    /// <summary>How many ads the player must have watched in all for a level.</summary>
    public int GetNumberAdsRequired(int level) => levels[Math.Clamp(level, 1, levels.Count) - 1].AdsRequired;

    /// <summary>The bonuses of the present level.</summary>
    public IReadOnlyList<EffectData> GetEffects() => Level > 0 ? GetEffectsOfLevel(Level) : [];

    /// <summary>
    /// The bonuses of a VIP level. Level 0 has those of level 1 with the value 0, so that views can list them.
    /// </summary>
    public IReadOnlyList<EffectData> GetEffectsOfLevel(int level) => level > 0
        ? levels[Math.Min(level, levels.Count) - 1].Effects
        : [.. levels[0].Effects.Select(static effect => effect with { EffectValue = 0 })];

    private int ComputeLevel() => levels.Count(static level => level.AdsRequired <= GetNumberWatchAds());

    private void UpdateLevel()
    {
        var levelBefore = Level;
        Level = ComputeLevel();
        if (Level > levelBefore)
        {
            WorldMessenger.Pub(default(BoosterVipLevelUp));
            WorldMessenger.Pub(default(ReloadEffectMessage));
        }
    }
}
