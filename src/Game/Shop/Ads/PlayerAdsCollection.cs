using PlayerData;

namespace Ads;

/// <summary>What the player watched.</summary>
public sealed class PlayerAdsCollection : BasePlayerComponent
{
    /// <summary>All rewarded ads ever watched.</summary>
    public int AdCount { get; set; }

    protected override void Describe(SavedFields fields) => AdCount = fields.Value("ad_count", AdCount);
}
