using Player.Message;

namespace Player;

/// <summary>The card of a hero in a list to choose from.</summary>
public sealed class HeroChangeHeroItem(float size = 196) : ItemCard(size)
{
    private int heroId;
    private bool hasLevel;

    /// <summary>Shows a hero. A click calls the action with its id. Doesn't change whether it is selected.</summary>
    public void InitData(HeroDetailConfigCsv hero, PlayerHero playerHero, bool isEquipped, Action<int> onClickAction)
    {
        InitData(hero.Id, onClickAction);
        hasLevel = true;
        IsLocked = !PlayerService.HeroService.IsHeroOwned(heroId);
        IsTicked = isEquipped;
        SetLevel(IsLocked ? 0 : playerHero.Level);
    }

    /// <summary>Shows a hero without its level, and without whether the player owns it.</summary>
    public void InitData(int id, Action<int> onClickAction)
    {
        heroId = id;
        Clicked = () => onClickAction(id);
        SetData(ResourceType.hero, id);
    }

    /// <summary>Selects the card if it shows this hero, and deselects it if not.</summary>
    public void SelectItem(int heroSelecting) => IsChosen = heroSelecting == heroId;

    /// <summary>Ticks the card if it shows this hero, and removes the tick if not.</summary>
    public void SetEquipped(int equippedHero) => IsTicked = equippedHero == heroId;

    protected override void Created()
    {
        WorldMessenger.Sub<ChangeHeroMessage>(change => SetEquipped(change.HeroTo)).AddTo(this);
        MessengerExtension.Sub(this, MessageId.hero_enhance_level_success, hero =>
        {
            if (hasLevel && hero is int id && id == heroId)
            {
                SetLevel(PlayerService.HeroService.GetHeroLevel(id));
            }
        });
    }
}
