using Player.Message;
namespace Player;

/// <summary>A hero on a card of its rank, to be chosen among others.</summary>
public sealed class HeroChangeHeroItem(float size = 196) : ItemCard(size)
{
    private int heroId;
    private bool hasLevel;

    /// <summary>Shows a hero. A tap hands back its id. Whether it is marked stays as it is.</summary>
    public void InitData(HeroDetailConfigCsv hero, PlayerHero playerHero, bool isEquipped, Action<int> onClickAction)
    {
        InitData(hero.Id, onClickAction);
        hasLevel = true;
        IsLocked = !PlayerService.HeroService.IsHeroOwned(heroId);
        IsTicked = isEquipped;
        SetLevel(IsLocked ? 0 : playerHero.Level);
    }

    /// <summary>Shows a hero where neither its level counts nor whether it is the player's.</summary>
    public void InitData(int id, Action<int> onClickAction)
    {
        heroId = id;
        Clicked = () => onClickAction(id);
        SetData(ResourceType.hero, id);
    }

    /// <summary>Marks it if it is this hero.</summary>
    public void SelectItem(int heroSelecting) => IsChosen = heroSelecting == heroId;

    /// <summary>Ticks it if it is this hero.</summary>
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
