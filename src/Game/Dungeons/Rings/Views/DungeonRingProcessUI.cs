using Gameplay.Dungeon;

namespace UI;

/// <summary>The floors of a run, with marks for those that are won and for the current one.</summary>
public sealed class DungeonRingProcessUI : Box
{
    private const float MarkSize = 54;
    private const float CurrentMarkSize = 82;

    private readonly Picture[] floors =
        [.. Enumerable.Range(1, DungeonRingConstant.MAX_FLOOR).Select(static _ => new Picture { Size = MarkSize, Anchor = Anchor.Middle })];

    public DungeonRingProcessUI()
    {
        Height = CurrentMarkSize;
        Children =
        [
            new Node { Height = 8, Fill = Palette.Edge, Anchor = Anchor.FillWidth, Margin = (40, 0) },
            new Row
            {
                SpreadsChildren = true,
                Anchor = Anchor.FillWidth,
                Children = [.. floors.Select(static floor => new Box { Width = MarkSize, Height = CurrentMarkSize, Children = [floor] })],
            },
        ];
    }

    /// <param name="floorsWon">The number of floors that are won.</param>
    /// <param name="isOver">Whether the run is over, so that there is no current floor.</param>
    public void UpdateStage(int floorsWon, bool isOver = false)
    {
        foreach (var (i, floor) in floors.Index())
        {
            var isCurrent = i == floorsWon && !isOver;
            floor.Key = i < floorsWon ? "dungeons/floor_marker_done" : isCurrent ? "dungeons/floor_marker_now" : "dungeons/floor_marker";
            floor.Size = isCurrent ? CurrentMarkSize : MarkSize;
        }
    }
}
