/*
 * Pages through the three tools, with a board that plays the use of the current one. Build creates
 * the panel and wires the buttons, and PlayInstruction is the one place that changes the page, so
 * the buttons, dots, board, title and text stay in step with currentIndex. Build has to run before
 * Initialize, because PlayInstruction sets the title of the panel that Build stores.
 */
using MiniGame;

[assembly: ModalView<ModalMiniGameInstruction2>(ModalType.modal_mini_game_instruction_2)]

namespace MiniGame;

/// <summary>Demonstrates the tools of the mini game, one on each page.</summary>
public sealed class ModalMiniGameInstruction2 : Modal
{
    /// <summary>
    /// The position in this array is the page number, and it also picks the text in
    /// INSTRUCTION_MINI_GAME_2, so the two orders must match.
    /// </summary>
    private static readonly MoneyType[] Tools =
        [MoneyType.mini_game_torch, MoneyType.mini_game_magic_wand, MoneyType.mini_game_light_sphere];

    private readonly Box boardHolder = new() { Height = 700, Align = Anchor.Middle };
    private readonly Label descriptionTxt = new(TextStyle.Message) { Align = TextAlign.Center, Wraps = true, Height = 150 };
    private readonly MainButton previousBtn = new(ButtonStyle.Blue, Text(LocalizeConstant.BACK)) { Width = 260 };
    private readonly MainButton nextBtn = new(ButtonStyle.Blue, Text(LocalizeConstant.NEXT)) { Width = 260 };
    /// <summary>
    /// One dot for each tool, so a longer Tools array brings its own dots.
    /// </summary>
    private readonly Node[] dots = [.. Tools.Select(static _ => new Node { Size = 20, CornerRadius = 10 })];
    private ModalPanel? panel;
    private int currentIndex;

    public override IReadOnlyList<Sample> Samples => [new("torch") { Seconds = 3 }];

    public override void Initialize(object[] args) => PlayInstruction(0);

    protected override Node Build()
    {
        // currentIndex is read at the time of the click, so the handlers need not be set again
        // when the page changes.
        previousBtn.Clicked = () => PlayInstruction(currentIndex - 1);
        nextBtn.Clicked = () => PlayInstruction(currentIndex + 1);
        return panel = new ModalPanel
        {
            Hue = Hues.MiniGame,
            TitleIcon = "icon_expedition/tower",
            HasCloseButton = true,
            Children =
            [
                boardHolder,
                descriptionTxt,
                new Row
                {
                    Children =
                    [
                        previousBtn,
                        new Row { Grow = 1, Gap = 18, Align = Anchor.Middle, Children = dots },
                        nextBtn,
                    ],
                },
            ],
        };
    }

    private void PlayInstruction(int index)
    {
        // Keeps the index within Tools: with three tools, -1 becomes 0 and 3 becomes 2.
        currentIndex = Math.Clamp(index, 0, Tools.Length - 1);
        previousBtn.Interactable = currentIndex > 0;
        nextBtn.Interactable = currentIndex < Tools.Length - 1;
        for (var i = 0; i < dots.Length; i++)
        {
            dots[i].Fill = i == currentIndex ? Palette.Gold : Palette.Edge;
        }

        // The board of the last page goes before the new one is added. On the first call there is
        // none, and Find gives null.
        boardHolder.Find<InstructionBoard>()?.Destroy();
        boardHolder.Add(new InstructionBoard(Tools[currentIndex], cellsPerSide: 5, cellSize: 120)).Play();
        panel!.Title = LocalizeService.GetLocalizeResourceName(ResourceType.money, (int)Tools[currentIndex]);
        descriptionTxt.Text = TextOf(LocalizeConstant.INSTRUCTION_MINI_GAME_2, currentIndex);
        descriptionTxt.Alpha = 0;
        descriptionTxt.Animate().FadeTo(1, 1);
    }
}
