using Player;

namespace WorldLand;

/// <summary>A hero who could live on a land, with what the hero is.</summary>
public sealed class HeroBindingElement : Column
{
    private const float CardSize = 184;

    private readonly HeroChangeHeroItem card = new(CardSize);
    private readonly Picture heroClass = new() { Size = 56, Anchor = Anchor.Middle };

    public HeroBindingElement(WorldLandHeroConfigCsv hero, Action<int> onClick)
    {
        HeroId = hero.HeroId;
        Gap = 6;
        Children = [card, heroClass];
        card.InitData(HeroId, onClick);
        card.IsLocked = !IsOwned;
        card.IsTicked = PlayerService.WorldLandService.IsHeroEquippedInAnyLand(HeroId);
        heroClass.Key = LoadSpriteService.LoadWorldLandClass(hero.Class);
        heroClass.Alpha = IsOwned ? 1 : 0.5f;
    }

    public int HeroId { get; }

    public bool IsOwned => PlayerService.HeroService.IsHeroOwned(HeroId);

    /// <summary>Marks it if it is this hero.</summary>
    public void SelectItem(int heroSelecting) => card.SelectItem(heroSelecting);
}
