using Direction;
using Engine;
using Foundation.Singletons;
using Gear;
using Player;
using PlayerData;
using ScreenNavigator;
using SkiaSharp;
using UI;
using UI.Model;

[assembly: SheetView<SheetHeroInforUI>(SheetType.sheet_hero_infor)]

namespace UI;

/// <summary>The hero in use at a glance. It changes nothing.</summary>
public sealed class SheetHeroInforUI : Sheet
{
    private readonly HeroBanner heroBanner = new() { Width = 416, Height = 392 };
    private readonly Label heroNameTxt = new(TextStyle.Title) { Grow = 1 };
    private readonly Label heroInfo = new(TextStyle.Soft) { Wraps = true };
    private readonly ProcessLevelDetailUI processLevelDetail = new();
    private readonly ModalHeroDetailStat detailStat = new();

    public override void WillEnter(object[] args) => LoadData();

    protected override Node Build() => new Scroll
    {
        Content = new Column
        {
            Gap = 24,
            Padding = (0, 0, 0, 30),
            Children =
            [
                new Row
                {
                    Gap = 34,
                    Align = Anchor.TopLeft,
                    Children =
                    [
                        heroBanner,
                        new Column
                        {
                            Grow = 1,
                            Gap = 18,
                            Children =
                            [
                                new Row { Gap = 12, Children = [heroNameTxt, Power()] },
                                processLevelDetail,
                                new HeroGearUI(GoTo),
                                heroInfo,
                            ],
                        },
                    ],
                },
                detailStat,
            ],
        },
    };

    private static Box Power() => new()
    {
        Height = 62,
        MinWidth = 222,
        Corner = 31,
        Padding = (18, 0, 24, 0),
        Fill = new SKColor(0xFF221A4E),
        Align = Anchor.Right,
        Children = [new PowerUI(34)],
    };

    private static void GoTo(GearType gear) => Singleton.Of<DirectionService>().GotoFeature(
        gear == GearType.weapon ? DirectionType.weapon : DirectionType.armor, -1);

    private void LoadData()
    {
        LoadPreviewHero();
        detailStat.LoadHeroDetailTxtTest();
    }

    private void LoadPreviewHero()
    {
        var hero = PlayerService.HeroService.GetPlayerHeroUsing();
        heroNameTxt.Visible = heroInfo.Visible = heroBanner.ShowHeroBanner(hero.HeroType);
        if (heroNameTxt.Visible)
        {
            heroNameTxt.Text = Text($"hero_name_{hero.HeroType}");
            heroInfo.Text = Text($"hero_info_{hero.HeroType}");
            LoadHeroLevel(hero, PlayerService.HeroService.HeroConfigData);
        }
    }

    private void LoadHeroLevel(PlayerHero hero, HeroConfigData heroConfigData)
    {
        var required = heroConfigData.GetHeroExpRequireOfLevel(hero.Level + 1);
        var isMaxLevel = hero.Level >= HeroConstant.HERO_LEVEL_MAX ||
            PlayerService.HeroService.IsHeroInAscensionStatus(hero.HeroType);
        processLevelDetail.SetData(hero.Level, hero.HeroExpOwned, required, isMaxLevel);
    }
}
