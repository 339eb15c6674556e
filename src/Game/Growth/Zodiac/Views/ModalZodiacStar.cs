using Pet;
using PubSub.Scope;
using Sound;
using Tutorial.Message;
using Zodiac.Message;

[assembly: ModalView<Zodiac.ModalZodiacStar>(ModalType.modal_zodiac_star)]

namespace Zodiac;

/// <summary>
/// The modal with the stars of a sign, the bonus of the selected one, and the items that it can hold.
/// </summary>
public sealed class ModalZodiacStar : Modal
{
    private readonly ZodiacService service = PlayerService.ZodiacService;
    private readonly Label starNameTxt = new(TextStyle.Title) { Align = TextAlign.Center };
    private readonly Label starRarityTxt = new(TextStyle.Heading) { Align = TextAlign.Center };
    private readonly EffectRow equippedEffect = new();
    private readonly Label equippedTypeTxt = new(TextStyle.Heading with { Color = Palette.Gold }) { Grow = 1 };
    private readonly Label levelRequireTxt = new(TextStyle.Secondary);
    private readonly Grid itemGrid = new() { Columns = 5, Gap = 8, RowGap = 18, Padding = (0, 18, 0, 6) };
    private readonly MainButton equipBtn = new(ButtonStyle.Green, Text(LocalizeConstant.PLACE)) { Anchor = Anchor.Top, Width = 540 };
    private readonly MainButton removeBtn = new(ButtonStyle.Red, Text(LocalizeConstant.REMOVE)) { Anchor = Anchor.Top, Width = 540 };
    private readonly Label hintTxt = new(TextStyle.Secondary with { Size = 31 })
    {
        Anchor = Anchor.Middle,
        Align = TextAlign.Center,
        Wraps = true,
    };
    private List<EquipItemElement> elements = [];
    private int selectedStarId;
    private int selectedItemId = ZodiacConstant.STAR_EQUIPPED_ITEM_NONE;

    public override IReadOnlyList<Sample> Samples =>
    [
        new("not found", 22),
        new("empty", 1) { Prepare = static () => ModalZodiacType.GiveStars(1, 2, 4) },
        new("holds a hero", 5)
        {
            Prepare = static () =>
            {
                ModalZodiacType.GiveStars(1, 3, 5);
                PlayerService.HeroService.CheatLevelHero(101, 25);
                PlayerService.ZodiacService.OnEquipItemToStar(5, 101);
            },
        },
        new("many pets", 57) { Prepare = static () => ModalZodiacType.GiveStars(57) },
    ];

    private int StarId => Args is [int star] ? star : ZodiacConstant.ROLL_FIRST_STAR_GUARDIAN;

    public override void Initialize(object[] args)
    {
        WorldMessenger.Sub<ZodiacStarSelect>(star => SelectStar(star.StarId)).AddTo(this);
        WorldMessenger.Sub<ZodiacEquipItemSelect>(item => SelectItem(item.Id)).AddTo(this);
        WorldMessenger.Sub<ZodiacEquipChange>(changed =>
        {
            var itemIdBefore = selectedItemId;
            SelectStar(changed.StarId);
            SelectItem(itemIdBefore);
        }).AddTo(this);
        WorldMessenger.Pub(new ZodiacStarSelect(StarId));
    }

    public override void DidPushEnter() =>
        WorldMessenger.Pub<TutorialScope, TutorialOpenModalMessage>(new TutorialOpenModalMessage(ModalType.modal_zodiac_star));

    public override void DidPopExit() => WorldMessenger.Pub(default(ZodiacTypeReload));

    protected override Node Build()
    {
        equipBtn.Clicked = OnClickEquip;
        removeBtn.Clicked = () => service.OnUnEquipItemFromStar(selectedStarId);
        var sign = service.Config.GetStar(StarId)!.ZodiacType;
        return new ModalPanel(Text($"{sign}"))
        {
            Hue = Hues.Zodiac,
            TitleIcon = "icon_expedition/zodiac",
            HasCloseButton = true,
            Gap = 14,
            Children =
            [
                new Row
                {
                    Gap = 10,
                    Align = Anchor.Middle,
                    Margin = (0, 16, 0, 14),
                    Children = [.. service.Config.GetStars(sign).Select(static star => new StarElement(star))],
                },
                starNameTxt,
                starRarityTxt,
                equippedEffect,
                new Column
                {
                    Background = "ui/well",
                    Padding = (20, 18, 20, 20),
                    MinHeight = 256,
                    Children =
                    [
                        new Row { Padding = (10, 0), Gap = 14, Children = [equippedTypeTxt, levelRequireTxt] },
                        itemGrid,
                    ],
                },
                new Box { Height = 112, Margin = (0, 12, 0, 0), Children = [equipBtn, removeBtn, hintTxt] },
            ],
        };
    }

    private void SelectStar(int starId)
    {
        if (service.Config.GetStar(starId) is not { } star)
        {
            return;
        }

        selectedStarId = starId;
        starNameTxt.Text = LocalizeService.GetLocalizeResourceName(ResourceType.zodiac_star, starId);
        starRarityTxt.Text = Text($"{star.StarRarity}");
        starRarityTxt.Color = RarityService.GetTextColor(star.StarRarity);
        equippedEffect.SetData(service.GetStarEffect(star));
        equippedTypeTxt.Text = Text(LocalizeConstant.ZODIAC_ASKS_X, GetItemTypeText(star));
        levelRequireTxt.Text = Text(LocalizeConstant.FROM_LEVEL_X, star.EquipItemLevel);
        elements.ForEach(static element => element.Destroy());
        elements = [.. service.GetItemIdStarCanEquip(starId).Select(item => itemGrid.Add(new EquipItemElement(star, item)))];
        SelectItem(ZodiacConstant.STAR_EQUIPPED_ITEM_NONE);
    }

    // Describes the items that a star can hold, with their rarity or the type of pets. A single item is visible below.
    private string GetItemTypeText(ZodiacStarCsv star) => star.EquipItemType switch
    {
        ZodiacEquipType.pet_type => Text($"{star.EquipItemType}", TextOf(LocalizeConstant.PET_TYPE_NAME, (PetType)star.EquipItemId)),
        _ when star.EquipItemType.IsOfRarity() => Text($"{star.EquipItemType}", Text($"{(RarityEnum)star.EquipItemId}")),
        _ => Text($"{star.EquipItemType}"),
    };

    private void SelectItem(int itemId)
    {
        selectedItemId = itemId;
        elements.ForEach(element => element.IsChosen = element.ItemId == itemId);

        var star = service.GetPlayerStar(selectedStarId);
        var isChosen = itemId != ZodiacConstant.STAR_EQUIPPED_ITEM_NONE;
        removeBtn.Active = star is { HasItem: true } && (!isChosen || star.EquippedItemId == itemId);
        equipBtn.Active = star is not null && isChosen && !removeBtn.Active;
        hintTxt.Active = !removeBtn.Active && !equipBtn.Active;
        hintTxt.Text = Text(
            star is null ? $"logic_code_{LogicCode.ZODIAC_STAR_NOT_OWNED}"
            : elements.TrueForAll(static element => element.IsLocked) ? LocalizeConstant.UNOWNED
            : LocalizeConstant.ZODIAC_CHOOSE);
        equipBtn.SetSprite(service.CanEquipItem(selectedStarId, itemId).LogicCode == LogicCode.SUCCESS);
    }

    private void OnClickEquip()
    {
        var code = service.OnEquipItemToStar(selectedStarId, selectedItemId).LogicCode;
        if (code == LogicCode.SUCCESS)
        {
            Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.equip));
        }
        else
        {
            UIService.ShowLogicCodePopup(code);
        }
    }
}
