using SkiaSharp;

[assembly: ModalView<ModalPopUpConfirm>(ModalType.modal_pop_up_confirm, IsQueued = true)]
[assembly: ModalView<ModalPopUpConfirm>(ModalType.modal_pop_up_dungeon_confirm, IsQueued = true)]
[assembly: ModalView<ModalPopUpConfirm>(ModalType.modal_pop_up_warning, IsQueued = true)]

namespace UI;

/// <summary>Asks the player a question. The action for the answer is called after the modal has closed.</summary>
public sealed class ModalPopUpConfirm : Modal
{
    private static readonly SKColor WarningLight = new(0xB0F04E58);

    private ModalConfirmData? data;
    private bool? answer;

    public override IReadOnlyList<Sample> Samples =>
    [
        new("question", MakeSampleQuestion(LocalizeConstant.CONFIRM_DELETE_ACCOUNT)),
        new("notice", MakeSampleQuestion(LocalizeConstant.NEED_REOPEN_APP) with { HaveNoButton = false }),
        new("long", MakeSampleQuestion(LocalizeConstant.CONFIRM_CHANGE_LANGUAGE) with
        {
            Title = Text(LocalizeConstant.LOADING_BATTLE),
            Content = string.Join(' ', Enumerable.Repeat(Text(LocalizeConstant.CONFIRM_DELETE_ACCOUNT), 6)),
            TextYes = Text(LocalizeConstant.LOADING_CSV),
            IsYesOnLeft = true,
        }),
    ];

    private bool IsWarning => Name == nameof(ModalType.modal_pop_up_warning);

    public override void DidPopExit()
    {
        if (answer is not null || data is { NeedsAnswer: false })
        {
            (answer == true ? data?.OnYesClick : data?.OnNoClick)?.Invoke();
        }
    }

    protected override Node Build()
    {
        data = Args is [ModalConfirmData question] ? question : null;
        var yesButton = MakeButton(IsWarning ? ButtonStyle.Red : ButtonStyle.Green, data?.TextYes, isYes: true);
        var noButton = MakeButton(ButtonStyle.Blue, data?.TextNo, isYes: false);
        noButton.Active = data?.HaveNoButton ?? true;
        return new ModalPanel(data?.Title ?? "")
        {
            Hue = IsWarning ? Hues.Danger : Hues.Home,
            Gap = 36,
            Children =
            [
                new GlowingIcon("icon_menu/warning", WarningLight, 150) { Active = IsWarning },
                new Row
                {
                    Gap = 34,
                    Children =
                    [
                        new FigureFrame(glowSize: 400)
                        {
                            Width = 220,
                            Height = 250,
                            Anchor = Anchor.Middle,
                            Active = !IsWarning,
                            Children =
                            [
                                new FigureView(FigureFrame.OwlPicture)
                                {
                                    Anchor = Anchor.Bottom,
                                    Width = 204,
                                    Height = 216,
                                    Margin = (0, 0, 0, 18),
                                },
                            ],
                        },
                        new Label(data?.Content ?? "", TextStyle.Body with { Size = 38 })
                        {
                            Grow = 1,
                            Align = TextAlign.Center,
                            Wraps = true,
                            Margin = (IsWarning ? 24 : 0, 0),
                            MinHeight = 150,
                        },
                    ],
                },
                new Row
                {
                    Gap = 30,
                    Align = Anchor.Middle,
                    Children = data is { IsYesOnLeft: true } ? [yesButton, noButton] : [noButton, yesButton],
                },
            ],
        };
    }

    private ModalConfirmData MakeSampleQuestion(string key) => new(
        Text(IsWarning ? LocalizeConstant.WARNING : LocalizeConstant.NOTICE), Text(key), Text(LocalizeConstant.CONFIRM),
        Text(LocalizeConstant.NO));

    private MainButton MakeButton(ButtonStyle style, string? text, bool isYes) => new(style, text ?? "")
    {
        Grow = 1,
        TakesEnter = isYes,
        Clicked = () =>
        {
            answer = isYes;
            UIService.CloseModal(this);
        },
    };
}
