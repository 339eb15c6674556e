using Gear;
using Player;
using UI.Model;

namespace UI;

/// <summary>The hero in use: its figure, name, level and equipment.</summary>
public sealed class HeroOverviewUI : Row
{
    private const float BaseHeight = 360;
    private const float BannerWidth = 416;
    private const float MinBannerHeight = 340;
    private const float DetailsHeight = 350;

    private readonly HeroBanner heroBanner = new();
    private readonly Column details;
    private readonly HeroGearUI gear;
    private readonly Label heroNameTxt = new(TextStyle.Title) { Grow = 1 };
    private readonly ProcessLevelDetailUI processLevelDetail = new();

    /// <param name="clickGear">Called with the kind of gear that was clicked.</param>
    public HeroOverviewUI(Action<GearType> clickGear)
    {
        Height = MinHeight = BaseHeight;
        Gap = 34;
        Wraps = true;
        Align = Anchor.TopLeft;
        gear = new HeroGearUI(clickGear);
        details = new Column
        {
            SpreadsChildren = true,
            Children =
            [
                new Row { Gap = 12, Children = [heroNameTxt, MakePowerButton()] },
                processLevelDetail,
                gear,
            ],
        };
        Children = [heroBanner, details];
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

    // If there is enough height, the banner is above the details instead of beside them.
    protected override void ArrangeContent()
    {
        var heightAboveDetails = Extent.Y - DetailsHeight - Gap;
        var isBannerAbove = heightAboveDetails > MinBannerHeight;
        heroBanner.Width = isBannerAbove ? Extent.X : BannerWidth;
        heroBanner.Height = isBannerAbove ? heightAboveDetails : Extent.Y;
        details.Width = isBannerAbove ? Extent.X : Extent.X - BannerWidth - Gap;
        details.Height = isBannerAbove ? DetailsHeight : Extent.Y;
        gear.Margin = isBannerAbove ? (180, 0) : (0, 0, 8, 8);
        base.ArrangeContent();
    }

    private static BaseButtonUI MakePowerButton() => new()
    {
        Height = 62,
        MinWidth = 222,
        CornerRadius = 31,
        Padding = (18, 0, 24, 0),
        Fill = Palette.Inset,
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
