using Direction;
using Gear;

[assembly: SheetView<SheetHeroInforUI>(SheetType.sheet_hero_infor)]

namespace UI;

/// <summary>The sheet with the equipped hero, its gear and its stats. Clicks on the gear lead to its sheets.</summary>
public sealed class SheetHeroInforUI : Sheet
{
    private readonly HeroOverviewUI heroOverview = new(static type => Singleton.Of<DirectionService>().GotoFeature(
        type switch
        {
            GearType.weapon => DirectionType.weapon,
            GearType.armor => DirectionType.armor,
            _ => DirectionType.ring,
        },
        targetId: -1))
    {
        Grow = 1,
    };

    private readonly ModalHeroDetailStat detailStat = new() { Grow = 1 };

    public override void WillEnter(object[] args)
    {
        heroOverview.LoadPreviewHero();
        detailStat.LoadHeroDetailTxtTest();
    }

    protected override Node Build() => new ScrollView
    {
        Content = new Column { Gap = 24, Padding = (0, 0, 0, 72), Children = [heroOverview, detailStat] },
    };
}
