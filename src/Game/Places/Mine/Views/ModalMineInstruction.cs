using System.Globalization;
using Miner;

[assembly: ModalView<ModalMineInstruction>(ModalType.modal_mine_market_instruction)]

namespace Miner;

/// <summary>Explains the mine.</summary>
public sealed class ModalMineInstruction : Modal
{
    private const float PictureWidth = 236;

    protected override Node Build()
    {
        (Node Picture, string Title)[] rows =
        [
            (new Picture("mine/cart"), LocalizeConstant.MINE_HELP_LOADS),
            (new Picture("mine/crystal_pile_2"), LocalizeConstant.MINE_LEVEL),
            (new FigureView("heroes/hero_107"), LocalizeConstant.MINE_HELP_SOMEBODY),
            (new Picture("mine/market_stall"), LocalizeConstant.MINE_MARKET),
        ];
        return new ModalPanel(Text(LocalizeConstant.INSTRUCTION_MINE_TITLE))
        {
            TitleIcon = "icon_expedition/mine",
            HasCloseButton = true,
            Children = [.. rows.Select(MakeRow)],
        };
    }

    private static HelpRow MakeRow((Node Picture, string Title) row, int step)
    {
        row.Picture.Size = PictureWidth - 36;
        return new HelpRow(
            row.Picture, row.Title, string.Format(CultureInfo.InvariantCulture, LocalizeConstant.INSTRUCTION_MINE, step), PictureWidth);
    }
}
