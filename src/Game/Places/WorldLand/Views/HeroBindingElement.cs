using Player;

namespace WorldLand;

/// <summary>A hero in the list of <see cref="ModalHeroSelect"/>, with the hero's class below.</summary>
public sealed class HeroBindingElement : Column
{
    private const float CardSize = 184;

    private readonly HeroChangeHeroItem card = new(CardSize);
    private readonly Picture classIcon = new() { Size = 56, Anchor = Anchor.Middle };

    public HeroBindingElement(WorldLandHeroConfigCsv hero, Action<int> onClick)
    {
        HeroId = hero.HeroId;
        Gap = 6;
        Children = [card, classIcon];
        card.InitData(HeroId, onClick);
        card.IsLocked = !IsOwned;
        card.IsTicked = PlayerService.WorldLandService.IsHeroEquippedInAnyLand(HeroId);
        classIcon.Key = LoadSpriteService.LoadWorldLandClass(hero.Class);
        classIcon.Alpha = IsOwned ? 1 : 0.5f;
    }

    public int HeroId { get; }

    public bool IsOwned => PlayerService.HeroService.IsHeroOwned(HeroId);

    /// <summary>Marks the card as selected if it shows the selected hero.</summary>
    public void SelectItem(int selectedHeroId) => card.SelectItem(selectedHeroId);
}
