using Gear;
using Player;
using UI.Model;

namespace UI;

/// <summary>The hero in use: who it is, how far it has come, and what it wears.</summary>
public sealed class HeroOverviewUI : Row
{
    private readonly HeroBanner heroBanner = new() { Width = 416, Height = 393 };
    private readonly Label heroNameTxt = new(TextStyle.Title) { Grow = 1 };
    private readonly ProcessLevelDetailUI processLevelDetail = new();

    /// <param name="clickGear">Told the kind of gear that was tapped.</param>
    public HeroOverviewUI(Action<GearType> clickGear)
    {
        Gap = 34;
        Align = Anchor.TopLeft;
        Children =
        [
            heroBanner,
            new Column
            {
                Grow = 1,
                Height = heroBanner.Height,
                Spread = true,
                Children =
                [
                    new Row { Gap = 12, Children = [heroNameTxt, Power()] },
                    processLevelDetail,
                    new HeroGearUI(clickGear) { Margin = (0, 0, 8, 8) },
                ],
            },
        ];
    }

    /// <summary>Shows the hero as it is now.</summary>
    public void LoadPreviewHero()
    {
        var hero = PlayerService.HeroService.GetPlayerHeroUsing();
        heroNameTxt.Visible = processLevelDetail.Visible = heroBanner.ShowHeroBanner(hero.HeroType);
        if (heroNameTxt.Visible)
        {
            heroNameTxt.Text = TextOf(LocalizeConstant.HERO_NAME_X, hero.HeroType);
            LoadHeroLevel(hero);
        }
    }

    private static BaseButtonUI Power() => new()
    {
        Height = 62,
        MinWidth = 222,
        Corner = 31,
        Padding = (18, 0, 24, 0),
        Fill = Palette.Well,
        Align = Anchor.Right,
        Clicked = PowerUI.Explain,
        Children = [new PowerUI(34)],
    };

    private void LoadHeroLevel(PlayerHero hero)
    {
        var heroes = PlayerService.HeroService;
        processLevelDetail.SetData(
            hero.Level, hero.HeroExpOwned, heroes.HeroConfigData.GetHeroExpRequireOfLevel(hero.Level + 1),
            hero.Level >= HeroConstant.HERO_LEVEL_MAX || heroes.IsHeroInAscensionStatus(hero.HeroType));
    }
}
