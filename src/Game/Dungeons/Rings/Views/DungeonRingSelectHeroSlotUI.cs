namespace UI;

/// <summary>A slot for a supporting hero.</summary>
public sealed class DungeonRingSelectHeroSlotUI : Button
{
    private readonly BannerCard holder = new() { Anchor = Anchor.Fill };
    private readonly FigureView heroSpine = new() { HasShadow = true, Anchor = Anchor.Fill, Margin = (4, 40, 4, 30) };
    private readonly Box emptyHero = new()
    {
        Background = "ui/well",
        Children = [new Picture("icon_menu/plus") { Size = 70, Anchor = Anchor.Middle, Alpha = 0.5f }],
    };

    private int? shownHeroId = 0;

    public DungeonRingSelectHeroSlotUI()
    {
        Align = Anchor.Fill;
        Children = [new Box { Grow = 1, Children = [emptyHero, holder, heroSpine] }];
    }

    /// <summary>Shows a hero, or an empty slot for null.</summary>
    public void SetData(int? heroId)
    {
        if (shownHeroId == heroId)
        {
            return;
        }

        shownHeroId = heroId;
        emptyHero.Active = heroId is null;
        holder.Active = heroSpine.Active = heroId is not null;
        if (heroId is { } id)
        {
            holder.CardBackground = LoadSpriteService.LoadHolder(ResourceType.hero, id);
            heroSpine.Key = LoadSpriteService.LoadHeroBanner(id);
        }
    }
}
