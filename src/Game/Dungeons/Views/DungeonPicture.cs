using Gameplay.Dungeon;

namespace UI;

/// <summary>The inside of a dungeon: the player's hero has just met who lives there.</summary>
public sealed class DungeonPicture : Box
{
    // The lines of the drawing on which feet stand, and how tall both are.
    private const float Floor = 54;
    private const float Tall = 280;
    private const float HeroPlace = 300;

    private readonly FigureView hero = MakeFigure("", HeroPlace);

    /// <param name="kind">Which dungeon.</param>
    /// <param name="foe">The drawing of who lives there.</param>
    /// <param name="foePlace">Where that one stands.</param>
    public DungeonPicture(DungeonKind kind, string foe, float foePlace)
    {
        Width = 1000;
        Height = 420;
        Corner = 34;
        Clips = true;
        var enemy = MakeFigure(foe, foePlace);
        enemy.Figure?.FacesLeft = true;
        Children = [new Picture(LoadSpriteService.LoadDungeonBackground(kind.Mode)) { Anchor = Anchor.Fill }, hero, enemy];
    }

    /// <summary>Shows the hero that would go in now.</summary>
    public void LoadHero() => hero.Key = LoadSpriteService.LoadHeroBanner(PlayerService.HeroService.GetHeroUsing());

    private static FigureView MakeFigure(string key, float place) => new(key)
    {
        HasShadow = true,
        Width = 2 * Tall,
        Height = Tall,
        Anchor = Anchor.BottomLeft,
        Margin = (place - Tall, 0, 0, Floor),
    };
}
