using Engine;
using PlayerData;
using SkiaSharp;
using Utils;

namespace UI;

/// <summary>A hero at full length on a card of its rank, in its light.</summary>
public sealed class HeroBanner : Box
{
    private readonly Picture holder = new() { Fit = PictureFit.Stretch, Anchor = Anchor.Fill };
    private readonly FigureView heroSpine = new() { Anchor = Anchor.Fill, Margin = (0, 36, 0, 16) };
    private readonly Picture heroRarityImg = new() { Size = 88, Anchor = Anchor.TopLeft, Margin = (22, 20) };

    public HeroBanner()
    {
        Clips = true;
        Corner = 30;
        Children = [holder, new Rays("ui/beam") { Tint = new Tint(new SKColor(0x60FFF0C0)), Stretch = 1.2f }, heroSpine, heroRarityImg];
    }

    /// <summary>Shows a hero. One that nobody knows any more shows nothing, and the answer is false.</summary>
    public bool ShowHeroBanner(int heroId)
    {
        Visible = PlayerService.HeroService.HeroConfigData.TryGetHeroDetailConfigCsv(heroId, out var hero);
        if (hero is not null)
        {
            heroSpine.Key = LoadSpriteService.LoadHeroBanner(heroId);
            heroRarityImg.Key = LoadSpriteService.LoadHeroRarityIcon(hero.HeroRarity);
            holder.Key = LoadSpriteService.LoadHolderRaritySprite(hero.HeroRarity);
        }

        return Visible;
    }
}
