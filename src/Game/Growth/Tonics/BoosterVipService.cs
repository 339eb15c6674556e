using Ads;
using Ads.Message;
using Booster.Message;
using Effect;

namespace Booster;

/// <summary>Every ad ever watched counts toward a VIP level, which helps for good. It is reckoned, never saved.</summary>
public sealed class BoosterVipService
{
    private readonly IReadOnlyList<BoosterVipLevelCsv> levels =
        Singleton.Of<LoadResourceService>().LoadCsv<BoosterConfigData>().VipLevels;

    public BoosterVipService()
    {
        Level = Reckon();
        WorldMessenger.Sub<WatchAdSucceed>(Look);
        WorldMessenger.Sub<PlayerData.Message.SelectSnapshotFinish>(() => Level = Reckon(), Turn.Derived);
    }

    /// <summary>The present level, 0 before the first.</summary>
    public int Level { get; private set; }

    /// <summary>Whether there is no further level.</summary>
    public bool IsMaxLevel => Level >= levels[^1].Level;

    public static int GetNumberWatchAds() => Singleton.Of<AdsService>().GetAdCount();

    /// <summary>How many ads a level takes, all ever watched.</summary>
    public int GetNumberAdsRequired(int level) => levels[Math.Clamp(level, 1, levels.Count) - 1].AdsRequired;

    /// <summary>What the present level gives.</summary>
    public IReadOnlyList<EffectData> GetEffects() => Level > 0 ? GetEffectsOf(Level) : [];

    /// <summary>What a level gives: before the first one nothing of each.</summary>
    public IReadOnlyList<EffectData> GetEffectsOf(int level) => level > 0
        ? levels[Math.Min(level, levels.Count) - 1].Effects
        : [.. levels[0].Effects.Select(static effect => effect with { EffectValue = 0 })];

    private int Reckon() => levels.Count(static level => level.AdsRequired <= GetNumberWatchAds());

    private void Look()
    {
        var before = Level;
        Level = Reckon();
        if (Level > before)
        {
            WorldMessenger.Pub(default(BoosterVipLevelUp));
            WorldMessenger.Pub(default(ReloadEffectMessage));
        }
    }
}
