using Boards;
using Research;
using Sound;

[assembly: ModalView<ModalAlchemyCompleted>(ModalType.modal_alchemy_completed, IsQueued = true)]

namespace Research;

/// <summary>The modal that shows a finished research and its bonus.</summary>
public sealed class ModalAlchemyCompleted : Modal
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("power", 1) { Prepare = static () => PlayerService.AlchemyService.CheatLearn(1) },
        new("room for torches", 26) { Prepare = static () => PlayerService.AlchemyService.CheatLearn(15) },
    ];

    protected override Transition EnterTransition => Transition.FadeIn;

    public override void Initialize(object[] args) =>
        Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.congratulation));

    protected override Node Build()
    {
        var board = PlayerService.AlchemyService.Board;
        var node = board.Find((int)Args[0])!;
        var effectRow = new EffectRow { Width = 820 };
        effectRow.SetData(node.GetEffectData(Math.Max(board.GetLevel(node.Id), 1)));
        return new ResultPanel(Text(LocalizeConstant.EUREKA), Hues.Alchemy, hint: "")
        {
            Children =
            [
                new NodeElement(board, node) { Touchable = false, Scale = new Vector2(2.4f), Anchor = Anchor.Top, Margin = (0, 802, 0, 0) },
                new Column
                {
                    Anchor = Anchor.FillTop,
                    Margin = (40, 1136, 40, 0),
                    Gap = 28,
                    Align = Anchor.Middle,
                    Children = [new Label(AlchemyService.GetName(node), TextStyle.Title with { Size = 56 }), effectRow],
                },
                new MainButton(ButtonStyle.Green, Text(LocalizeConstant.GO_ON))
                {
                    Width = 540,
                    Anchor = Anchor.Bottom,
                    Margin = (0, 0, 0, 210),
                    Clicked = () => UIService.CloseModal(this),
                },
                new Confetti(),
            ],
        };
    }
}
