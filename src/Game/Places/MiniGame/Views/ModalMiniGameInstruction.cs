/*
 * Builds a fixed help page with one row for each of the three tools, a row with a chest, and a
 * button that opens the animated demonstration in ModalMiniGameInstruction2. Each row joins a
 * picture or a small board to a text chosen by its step number. Nothing is kept between calls, as
 * Build makes the whole page in one go.
 */
using MiniGame;

[assembly: ModalView<ModalMiniGameInstruction>(ModalType.modal_mini_game_instruction)]

namespace MiniGame;

/// <summary>Explains each tool of the mini game, and how to reach the next floor.</summary>
public sealed class ModalMiniGameInstruction : Modal
{
    protected override Node Build() => new ModalPanel(Text(LocalizeConstant.INSTRUCTION_TOWER_TITLE))
    {
        Hue = Hues.MiniGame,
        TitleIcon = "icon_expedition/tower",
        HasCloseButton = true,
        Children =
        [
            MakeRow(0, MoneyType.mini_game_torch),
            MakeRow(1, MoneyType.mini_game_magic_wand),
            MakeRow(2, MoneyType.mini_game_light_sphere),
            new Row
            {
                Background = "ui/row",
                Padding = (30, 22, 30, 32),
                Gap = 34,
                Children = [new Picture("icon_tower_chest/golden") { Size = 150 }, MakeText(3)],
            },
            new MainButton(ButtonStyle.Blue, Text(LocalizeConstant.INSTRUCTION_SHOW))
            {
                Width = 460,
                Anchor = Anchor.Middle,
                Margin = (0, 12, 0, 0),
                Clicked = static () => UIService.OpenModalAsync(ModalType.modal_mini_game_instruction_2).Forget(),
            },
        ],
    };

    /// <summary>
    /// The step picks one entry of the localized instructions: 0 to 2 belong to the tools and 3 to
    /// the chest, so reordering the rows means reordering the texts too.
    /// </summary>
    private static Label MakeText(int step) => new(
        TextOf(LocalizeConstant.INSTRUCTION_MINI_GAME, step), TextStyle.Body with { Size = 31 })
    {
        Grow = 1,
        Wraps = true,
    };

    private static Row MakeRow(int step, MoneyType tool)
    {
        // A small board of 3 by 3 cells, where the demonstration uses 5 by 5 larger ones.
        var board = new InstructionBoard(tool, cellsPerSide: 3, cellSize: 66);
        // ShowResult stands where the demonstration calls Play, since this page explains a tool
        // with a still board beside its text.
        board.ShowResult();
        return new Row
        {
            Background = "ui/row",
            Padding = (18, 16, 30, 26),
            Gap = 30,
            Children =
            [
                board,
                new Column
                {
                    Grow = 1,
                    Gap = 8,
                    Children =
                    [
                        new Label(LocalizeService.GetLocalizeResourceName(ResourceType.money, (int)tool), TextStyle.Heading)
                        {
                            Color = Palette.Gold,
                        },
                        MakeText(step),
                    ],
                },
            ],
        };
    }
}
