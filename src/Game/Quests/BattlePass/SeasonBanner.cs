namespace BattlePass;

/// <summary>The banner of the battle pass, with the hero of the season as a moving figure.</summary>
public sealed class SeasonBanner : Box
{
    // The picture of the banner was drawn 1080 wide. In it, the hero stands at 770, 334.
    private const float BannerWidth = 950;
    private const float DrawingScale = BannerWidth / 1080;

    private readonly FigureView heroFigure = new()
    {
        HasShadow = true,
        Width = 400 * DrawingScale,
        Height = 270 * DrawingScale,
        Anchor = Anchor.TopLeft,
        Margin = (570 * DrawingScale, 64 * DrawingScale, 0, 0),
    };

    private readonly ItemCard heroCard = new(150);
    private readonly Label heroName = new(TextStyle.Heading) { Align = TextAlign.Center };

    public SeasonBanner()
    {
        Width = BannerWidth;
        Height = 360 * DrawingScale;
        Anchor = Anchor.Top;
        Children =
        [
            new Picture("battle_pass/season_banner"),
            heroFigure,
            new Column
            {
                Width = 300,
                Gap = 6,
                Anchor = Anchor.Left,
                Margin = (36, 24, 0, 0),
                Children =
                [
                    new Box { Height = 150, Children = [new Box { Size = 150, Anchor = Anchor.Middle, Children = [heroCard] }] },
                    heroName,
                ],
            },
        ];
    }

    public void ShowHero(int heroId)
    {
        heroFigure.Key = LoadSpriteService.LoadHeroBanner(heroId);
        heroCard.SetData(ResourceType.hero, heroId);
        Preview.PreviewService.PreviewOnClick(heroCard, ResourceType.hero, heroId, previewHeroBp: true);
        heroName.Text = TextOf(LocalizeConstant.HERO_NAME_X, heroId);
    }
}
