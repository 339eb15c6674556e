using Ads;

[assembly: ModalView<ModalSweepConfirm>(ModalType.modal_sweep_confirm)]

namespace UI;

/// <summary>Lets the player choose how many times an action is done at once, such as the sweep of a dungeon.</summary>
public sealed class ModalSweepConfirm : Modal
{
    private readonly NumberLabel numberUseTxt = new(TextStyle.Title with { Size = 60 })
    {
        Grow = 1,
        Align = TextAlign.Center,
    };

    private MainButton sweepBtn = null!;
    private BaseButtonUI[] decreaseButtons = [];
    private BaseButtonUI[] increaseButtons = [];
    private SweepConfirmData? data;
    private int maxNumberUse;
    private int numberUse;
    private bool isConfirmed;

    public override IReadOnlyList<Sample> Samples => [new("keys and ads", MakeSampleData(3, 2)), new("keys", MakeSampleData(1200, 0))];

    private int NumberUse
    {
        set
        {
            numberUse = Math.Clamp(value, 0, maxNumberUse);
            numberUseTxt.Set(numberUse, maxNumberUse);
            Array.ForEach(decreaseButtons, button => button.SetSprite(numberUse > 0));
            Array.ForEach(increaseButtons, button => button.SetSprite(numberUse < maxNumberUse));
            sweepBtn.SetSprite(numberUse > 0);
        }
    }

    public override void DidPopExit()
    {
        if (isConfirmed && numberUse > 0)
        {
            data?.OnSweep(numberUse);
        }
    }

    protected override Node Build()
    {
        var arguments = data = (SweepConfirmData)Args[0];
        maxNumberUse = (int)Math.Min(
            (long)arguments.ResourceItem.ResourceBigNumber.GetValueInInteger() + arguments.SweepAdQuantity, int.MaxValue - 1);
        decreaseButtons = [MakeButton(LocalizeConstant.LEAST, () => NumberUse = 0), MakeStepButton("minus", -1)];
        increaseButtons = [MakeStepButton("plus", 1), MakeButton(LocalizeConstant.MOST, () => NumberUse = maxNumberUse)];
        sweepBtn = new MainButton(ButtonStyle.Green, arguments.SweepButtonName)
        {
            Width = 536,
            Anchor = Anchor.Middle,
            TakesEnter = true,
            Clicked = () =>
            {
                isConfirmed = true;
                UIService.CloseModal(this);
            },
        };
        NumberUse = maxNumberUse;
        var keyCard = new ModuleUiItemReward(184) { ShowsAllValues = true };
        keyCard.InitData(arguments.ResourceItem);
        return new ModalPanel(arguments.Title)
        {
            Hue = Hues.Dungeons,
            TitleIcon = "icon_menu/dungeon",
            HasCloseButton = true,
            Gap = 44,
            Children =
            [
                new Label(arguments.Description, TextStyle.Message) { Align = TextAlign.Center, Wraps = true },
                new Row { Gap = 46, Anchor = Anchor.Middle, Children = [keyCard, MakeAdCard(arguments.SweepAdQuantity)] },
                new Row
                {
                    Height = 148,
                    Background = "ui/well",
                    Padding = 22,
                    Gap = 20,
                    Children = [.. decreaseButtons, numberUseTxt, .. increaseButtons],
                },
                sweepBtn,
            ],
        };
    }

    private static SweepConfirmData MakeSampleData(int keys, int ads) => new(
        Text(LocalizeConstant.SWEEP), Text(LocalizeConstant.SWEEP_DUNGEON_DESCRIPTION), Text(LocalizeConstant.SWEEP),
        new ResourceItem(ResourceType.money, (int)MoneyType.dungeon_gold_key, keys), ads, static _ => { });

    private static Box MakeAdCard(int quantity) => new()
    {
        Size = 184,
        Active = quantity > 0,
        Background = "ui/card_epic",
        Children =
        [
            new Picture(AdsService.ButtonIcon) { Size = 128, Anchor = Anchor.Middle },
            new Label($"x{quantity}", TextStyle.Row with { Size = 35, Outline = 0.14f })
            {
                Anchor = Anchor.BottomRight,
                Margin = (0, 0, 15, 7),
            },
        ],
    };

    private static BaseButtonUI MakeButton(string key, Action onClick) =>
        new(ButtonStyle.Blue, Text(key)) { Width = 140, Height = 100, Clicked = onClick };

    private ButtonHold MakeStepButton(string icon, int step) => new(ButtonStyle.Blue)
    {
        Width = 122,
        Height = 100,
        Clicked = () => NumberUse = numberUse + step,
        Children = [new Picture("icon_menu/" + icon) { Size = 58 }],
    };
}
