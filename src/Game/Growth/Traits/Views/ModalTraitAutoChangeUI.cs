using Trait;

[assembly: ModalView<ModalTraitAutoChangeUI>(ModalType.modal_trait_auto_change)]

namespace Trait;

/// <summary>The argument of <see cref="ModalTraitAutoChangeUI"/>.</summary>
/// <param name="OnYesClick">Called with the chosen rarity after the modal has closed, if the player confirmed.</param>
public sealed record ModalTraitAutoChangeData(Action<TraitRarity> OnYesClick);

/// <summary>The modal in which the player chooses the rarity at which automatic drawing stops.</summary>
public sealed class ModalTraitAutoChangeUI : Modal
{
    private readonly TraitService service = PlayerService.TraitService;
    private readonly Dictionary<TraitRarity, BaseButtonUI> toggles = [];
    private readonly Dictionary<TraitRarity, Picture> ticks = [];
    private ModalTraitAutoChangeData? data;
    private bool isConfirmed;

    public override IReadOnlyList<Sample> Samples => [new("choice")];

    public override void Initialize(object[] args)
    {
        service.AutoChange = false;
        data = args is [ModalTraitAutoChangeData given, ..] ? given : null;
        ChooseRarity(service.TraitRarityAutoChange);
    }

    public override void DidPopExit()
    {
        if (isConfirmed)
        {
            data?.OnYesClick(service.TraitRarityAutoChange);
        }
    }

    protected override Node Build() => new ModalPanel(Text(LocalizeConstant.AUTO_CHANGE))
    {
        TitleIcon = "icon_menu/auto",
        HasCloseButton = true,
        Gap = 40,
        Children =
        [
            new Label(Text(LocalizeConstant.CONFIRM_AUTO_CHANGE_TRAIT), TextStyle.Message)
            {
                Wraps = true,
                Align = TextAlign.Center,
            },
            new Row { Align = Anchor.Middle, Gap = 30, Children = [MakeToggle(TraitRarity.S), MakeToggle(TraitRarity.SS)] },
            new MainButton(ButtonStyle.Green, Text("start"))
            {
                Width = 540,
                Anchor = Anchor.Middle,
                TakesEnter = true,
                Clicked = OnClickYes,
            },
        ],
    };

    private BaseButtonUI MakeToggle(TraitRarity rarity) => toggles[rarity] = new BaseButtonUI
    {
        Width = 340,
        Height = 260,
        Background = "ui/well",
        Clicked = () => ChooseRarity(rarity),
        Children =
        [
            new Picture(LoadSpriteService.LoadTraitRarityIcon(rarity)) { Size = 150, Anchor = Anchor.Middle },
            ticks[rarity] = new Picture("icon_menu/check")
            {
                Size = 60,
                Floats = true,
                Anchor = Anchor.TopRight,
                Offset = new Vector2(12, -12),
            },
        ],
    };

    private void ChooseRarity(TraitRarity rarity)
    {
        if (rarity != service.TraitRarityAutoChange)
        {
            service.ChangeRarityAutoChange(rarity);
        }

        foreach (var (type, toggle) in toggles)
        {
            ticks[type].Active = type == rarity;
            toggle.Background = type == rarity ? "ui/row_highlight" : "ui/well";
        }
    }

    private void OnClickYes()
    {
        isConfirmed = true;
        UIService.CloseModal(this);
    }
}
