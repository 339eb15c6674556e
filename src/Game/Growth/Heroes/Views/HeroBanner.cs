namespace UI;

/// <summary>A hero at full length on a card of its rank, in its light.</summary>
public sealed class HeroBanner : Box
{
    private readonly BannerCard holder = new();
    private readonly FigureView heroSpine = new() { Anchor = Anchor.Fill, Margin = (0, 36, 0, 16) };
    private readonly Picture heroRarityImg = new() { Size = 88, Anchor = Anchor.TopLeft, Margin = (22, 20) };

    public HeroBanner() => Children = [holder, heroSpine, heroRarityImg];

    /// <summary>Shows a hero. One that nobody knows any more shows nothing, and the answer is false.</summary>
    public bool ShowHeroBanner(int heroId)
    {
        Visible = PlayerService.HeroService.HeroConfigData.TryGetHeroDetailConfigCsv(heroId, out var hero);
        if (hero is not null)
        {
            heroSpine.Key = LoadSpriteService.LoadHeroBanner(heroId);
            heroRarityImg.Key = LoadSpriteService.LoadHeroRarityIcon(hero.HeroRarity);
            holder.Holder = LoadSpriteService.LoadHolderRaritySprite(hero.HeroRarity);
        }

        return Visible;
    }
}
