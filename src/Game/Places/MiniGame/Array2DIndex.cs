using System.Globalization;

namespace MiniGame;

/// <summary>The row and column of a cell on a floor of the mini game, counted from 0.</summary>
public readonly record struct Array2DIndex(int Row, int Col)
{
    /// <summary>All cells of a floor, row by row.</summary>
    public static IReadOnlyList<Array2DIndex> All { get; } =
    [
        .. from row in Enumerable.Range(0, MiniGameConstant.ROW)
           from col in Enumerable.Range(0, MiniGameConstant.COLUMN)
           select new Array2DIndex(row, col),
    ];

    public bool IsOnFloor => Row is >= 0 and < MiniGameConstant.ROW && Col is >= 0 and < MiniGameConstant.COLUMN;

    /// <summary>How many rings of cells lie around this cell: 0 at the edge, 2 in the middle.</summary>
    public int DistanceToEdge => Math.Min(
        Math.Min(Row, MiniGameConstant.ROW - 1 - Row), Math.Min(Col, MiniGameConstant.COLUMN - 1 - Col));

    /// <summary>Whether a tool that is aimed at a cell reaches this one.</summary>
    public bool IsReachedBy(MoneyType tool, Array2DIndex aim)
    {
        var (rowDistance, colDistance) = (Math.Abs(Row - aim.Row), Math.Abs(Col - aim.Col));
        return tool switch
        {
            MoneyType.mini_game_magic_wand => rowDistance == 0 || colDistance == 0,
            MoneyType.mini_game_light_sphere => rowDistance <= 1 && colDistance <= 1,
            _ => rowDistance == 0 && colDistance == 0,
        };
    }

    /// <summary>Returns the key of the cell in the saves, such as 2_5.</summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Row}_{Col}");
}
