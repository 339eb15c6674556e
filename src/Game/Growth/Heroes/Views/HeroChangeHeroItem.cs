using SkiaSharp;

namespace Player;

/// <summary>A hero on a card of its rank, to be chosen among others.</summary>
public sealed class HeroChangeHeroItem : BaseButtonUI
{
    private const float Side = 196;
    private static readonly Tint Pale = new(new SKColor(0xFF9A92CC));

    private readonly Box selecting = Over(new Box { Margin = -9, Corner = 38, Fill = SKColors.White }, Anchor.Fill);
    private readonly Picture border = Over(new Picture { Fit = PictureFit.Stretch }, Anchor.Fill);
    private readonly Picture icon = new() { Size = Side * 0.78f };
    private readonly Picture rarity = Over(new Picture { Size = 54, Offset = new Vector2(6, 6) }, Anchor.TopLeft);
    private readonly Picture equip = Over(new Picture("icon_menu/check") { Size = 50 }, Anchor.TopRight);
    private readonly Label level = new(TextStyle.Row with { Size = 27, Outline = 0.14f })
    {
        Floats = true,
        Anchor = Anchor.BottomRight,
        Margin = (0, 0, 14, 8),
    };

    private readonly Box lockObj = new()
    {
        Floats = true,
        Anchor = Anchor.Fill,
        Margin = 8,
        Corner = 24,
        Fill = new SKColor(0x66120B26),
        Children = [new Picture("icon_menu/lock") { Size = 62, Anchor = Anchor.BottomRight, Margin = 6 }],
    };

    private int heroId;

    public HeroChangeHeroItem()
    {
        Size = Side;
        Children = [selecting, border, icon, lockObj, rarity, equip, level];
    }

    /// <summary>Shows a hero. A tap hands back its id.</summary>
    public void InitData(HeroDetailConfigCsv hero, PlayerHero playerHero, bool isEquipped, Action<int> onClickAction)
    {
        heroId = hero.Id;
        Clicked = () => onClickAction(heroId);
        var isOwned = PlayerService.HeroService.IsHeroOwned(heroId);
        icon.Key = LoadSpriteService.LoadHeroIcon(heroId);
        border.Key = LoadSpriteService.LoadHolderRaritySprite(hero.HeroRarity);
        rarity.Key = LoadSpriteService.LoadHeroRarityIcon(hero.HeroRarity);
        rarity.Tint = isOwned ? default : Pale;
        lockObj.Active = !isOwned;
        equip.Active = isEquipped;
        ShowLevel(isOwned ? playerHero.Level : 0);
        SelectItem(0);
    }

    /// <summary>Marks it if it is this hero.</summary>
    public void SelectItem(int heroSelecting) => selecting.Active = heroSelecting == heroId;

    /// <summary>Ticks it if it is this hero.</summary>
    public void SetEquipped(int equippedHero) => equip.Active = equippedHero == heroId;

    protected override void Created()
    {
        WorldMessenger.Sub<ChangeHeroMessage>(change => SetEquipped(change.HeroTo)).AddTo(this);
        MessengerExtension.Sub(this, MessageId.hero_enhance_level_success, hero =>
        {
            if (hero is int id && id == heroId)
            {
                ShowLevel(PlayerService.HeroService.GetHeroLevel(id));
            }
        });
    }

    private static T Over<T>(T node, Anchor anchor)
        where T : Node
    {
        node.Floats = true;
        node.Anchor = anchor;
        return node;
    }

    private void ShowLevel(int value) =>
        level.Text = value > 0 ? LocalizeService.GetLocalizedString(LocalizeConstant.LV_X, value) : "";
}
