namespace UI;

/// <summary>The hero in use and his pet, celebrating below the banner of a result.</summary>
public sealed class CelebratingHero : Box
{
    /// <summary>The distance between its lower edge and the upper edge of the <see cref="ResultPanel"/>.</summary>
    public const float BottomY = 882;

    private const float LightSize = 760;

    private readonly FigureView hero = new()
    {
        HasShadow = true,
        Height = 430,
        Anchor = Anchor.Top,
        Margin = (0, 452, 0, 0),
    };

    public CelebratingHero()
    {
        Anchor = Anchor.FillTop;
        Height = BottomY;
        Children =
        [
            new Picture("ui/glow")
            {
                Size = LightSize,
                Tint = new Tint(Palette.RewardGlow.WithAlpha(0xB0)),
                Anchor = Anchor.Top,
                Margin = (0, 300, 0, 0),
            },
            hero,
            .. MakePet(),
        ];
        ShowHero(PlayerService.HeroService.GetHeroUsing());
    }

    /// <summary>Shows the given hero instead of the one in use.</summary>
    public void ShowHero(int heroId)
    {
        hero.Key = LoadSpriteService.LoadHeroBanner(heroId);
        hero.Figure?.Play("victory");
    }

    private static Node[] MakePet() =>
        PlayerService.PetService.Pets.EquippedIds.FirstOrDefault() is > 0 and var pet
            ?
            [
                new FigureView($"pets/pet_{pet}")
                {
                    HasShadow = true,
                    Width = 220,
                    Height = 200,
                    Anchor = Anchor.Top,
                    Margin = (0, 676, 0, 0),
                    Offset = new Vector2(-260, 0),
                },
            ]
            : [];
}
