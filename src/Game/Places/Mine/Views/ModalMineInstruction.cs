using System.Globalization;
using Miner;

[assembly: ModalView<ModalMineInstruction>(ModalType.modal_mine_market_instruction)]

namespace Miner;

/// <summary>What there is to do in the mine.</summary>
public sealed class ModalMineInstruction : Modal
{
    protected override Node Build()
    {
        Node[] pictures =
        [
            new Picture("mine/cart") { Anchor = Anchor.Fill, Margin = 18 },
            new Picture("mine/crystal_pile_2") { Anchor = Anchor.Fill, Margin = 18 },
            new FigureView("heroes/hero_107") { Anchor = Anchor.Fill, Margin = 14 },
            new Picture("mine/market_stall") { Anchor = Anchor.Fill, Margin = 14 },
        ];
        return new ModalPanel(Text(LocalizeConstant.INSTRUCTION_MINE_TITLE))
        {
            HasClose = true,
            Children = [.. pictures.Select(MakeRow)],
        };
    }

    private static Row MakeRow(Node picture, int step) => new()
    {
        Background = "ui/row",
        Padding = (18, 18, 30, 26),
        Gap = 32,
        Children =
        [
            new Box { Size = 236, Background = "ui/well", Children = [picture] },
            new Label(
                Text(string.Format(CultureInfo.InvariantCulture, LocalizeConstant.INSTRUCTION_MINE, step)), TextStyle.Message)
            {
                Grow = 1,
                Wraps = true,
            },
        ],
    };
}
