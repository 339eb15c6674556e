using Gameplay.Dungeon;

namespace UI;

/// <summary>A picture of a dungeon, in which the player's hero meets its enemy.</summary>
public sealed class DungeonPicture : Box
{
    // The height of the ground above the lower edge, and the height of both figures.
    private const float GroundHeight = 54;
    private const float FigureHeight = 280;
    private const float HeroX = 300;

    private const float MinPictureHeight = 420;
    private const float BorderWidth = 12;

    // The height of the whole background, and of its lowest part, which is never shown. A picture of the minimum height
    // only shows the part directly above that.
    private const float BackgroundHeight = 889;
    private const float CutOffHeight = 92;

    // How much larger the figures are where the whole background can be seen.
    private const float FigureGrowth = 0.35f;

    private readonly FigureView hero = MakeFigure("", HeroX);
    private readonly FigureView enemy;

    /// <param name="kind">The dungeon.</param>
    /// <param name="enemyKey">The key of the enemy's figure.</param>
    /// <param name="enemyX">The position of the enemy, from the left edge.</param>
    public DungeonPicture(DungeonKind kind, string enemyKey, float enemyX)
    {
        Width = 1000;
        enemy = MakeFigure(enemyKey, enemyX);
        enemy.Figure?.FacesLeft = true;
        Children =
        [
            new Box
            {
                Anchor = Anchor.Fill,
                Margin = BorderWidth,
                CornerRadius = 34,
                Clips = true,
                Children =
                [
                    new Picture($"backgrounds/dungeon_{kind.Name}")
                    {
                        Floats = true,
                        Anchor = Anchor.Bottom,
                        Width = Width,
                        Height = BackgroundHeight,
                        Offset = new Vector2(0, CutOffHeight + BorderWidth),
                    },
                    new Picture(LoadSpriteService.LoadDungeonBackground(kind.Mode))
                    {
                        Floats = true,
                        Anchor = Anchor.Bottom,
                        Width = Width,
                        Height = MinPictureHeight,
                        Offset = new Vector2(0, BorderWidth),
                    },
                ],
            },
            hero,
            enemy,
            new Picture("dungeons/frame") { Anchor = Anchor.Fill, Fit = PictureFit.Stretch },
        ];
    }

    /// <summary>Shows the hero that the player uses now.</summary>
    public void LoadHero() => hero.Key = LoadSpriteService.LoadHeroBanner(PlayerService.HeroService.GetHeroUsing());

    protected override void Created() => Game.Canvas.RunOnResize(AdjustHeight, Lifetime);

    private static FigureView MakeFigure(string key, float x) => new(key)
    {
        HasShadow = true,
        Width = 2 * FigureHeight,
        Height = FigureHeight,
        Anchor = Anchor.BottomLeft,
        Margin = (x - FigureHeight, 0, 0, GroundHeight),
        Pivot = new Vector2(0.5f, 1),
    };

    /// <summary>Shows more of the dungeon in a higher sheet.</summary>
    private void AdjustHeight()
    {
        const float MaxExtraHeight = BackgroundHeight - CutOffHeight - MinPictureHeight;
        var extraHeight = Math.Min(SheetLayout.ExtraHeight, MaxExtraHeight);
        Height = MinPictureHeight + extraHeight;
        hero.Scale = enemy.Scale = new Vector2(1 + (FigureGrowth * extraHeight / MaxExtraHeight));
    }
}
