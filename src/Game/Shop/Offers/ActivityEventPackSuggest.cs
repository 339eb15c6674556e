using PackSuggest;
using Shop;

[assembly: ActivityView<ActivityEventPackSuggest>(ActivityType.activity_event_pack_suggest)]

namespace PackSuggest;

/// <summary>Shows the packs of the current sales.</summary>
public sealed class ActivityEventPackSuggest() : PackSuggestActivity(ActivityType.activity_event_pack_suggest)
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("one", ShopBundlePackElement.MakeSamplePacks(PackType.easter)),
        new("two", ShopBundlePackElement.MakeSamplePacks(PackType.halloween, PackType.mid_autumn)),
    ];

    protected override string Title => Text(LocalizeConstant.EVENT_PACK_TITLE);

    protected override string Message => Text(LocalizeConstant.EVENT_PACK_DES);
}
