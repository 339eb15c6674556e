namespace UI;

/// <summary>A card with the full figure of a hero, in the colours of its rarity.</summary>
public sealed class HeroBanner : Box
{
    private readonly BannerCard card = new();
    private readonly Picture glow = new("ui/glow") { Floats = true, Anchor = Anchor.Middle, Size = 760, Visible = false };
    private readonly FigureView heroSpine = new() { HasShadow = true, Anchor = Anchor.Fill, Margin = (0, 36, 0, 26) };
    private readonly Picture heroRarityImg = new() { Size = 88, Anchor = Anchor.TopLeft, Margin = (22, 20) };

    public HeroBanner() => Children = [card, glow, heroSpine, heroRarityImg];

    /// <summary>The scale of the hero, who may then reach over the edge of the card.</summary>
    public float FigureScale
    {
        init => heroSpine.Magnification = value;
    }

    /// <summary>How far the hero stands above the lower edge of the card.</summary>
    public float FigureBottomMargin
    {
        init => heroSpine.Margin = (0, 36, 0, value);
    }

    /// <summary>Shows a hero. If the tables no longer have it, hides the card and returns false.</summary>
    public bool ShowHeroBanner(int heroId)
    {
        Visible = PlayerService.HeroService.HeroConfigData.TryGetHeroDetailConfigCsv(heroId, out var hero);
        if (hero is not null)
        {
            heroSpine.Key = LoadSpriteService.LoadHeroBanner(heroId);
            heroRarityImg.Key = LoadSpriteService.LoadHeroRarityIcon(hero.HeroRarity);
            card.CardBackground = LoadSpriteService.LoadHolderRaritySprite(hero.HeroRarity);
        }

        return Visible;
    }

    /// <summary>Plays the hero's victory animation in a glowing light.</summary>
    public void Cheer()
    {
        glow.Visible = true;
        glow.Alpha = 0;
        glow.Scale = new Vector2(0.4f);
        glow.Animate().FadeTo(1, 0.25f).Delay(1.2f).FadeTo(0, 0.8f);
        glow.Animate().ScaleTo(1.25f, 0.6f, Ease.Out);
        heroSpine.Figure?.Play("victory", loop: false);
        heroSpine.Figure?.Queue("idle");
    }
}
