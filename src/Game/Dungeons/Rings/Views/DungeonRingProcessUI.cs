using Gameplay.Dungeon;

namespace UI;

/// <summary>The floors of a run, with marks for those that are won and for the present one.</summary>
public sealed class DungeonRingProcessUI : Box
{
    private const float Small = 54;
    private const float Large = 82;

    private readonly Picture[] floors =
        [.. Enumerable.Range(1, DungeonRingConstant.MAX_FLOOR).Select(static _ => new Picture { Size = Small, Anchor = Anchor.Middle })];

    public DungeonRingProcessUI()
    {
        Height = Large;
        Children =
        [
            new Node { Height = 8, Fill = Palette.Edge, Anchor = Anchor.FillWidth, Margin = (40, 0) },
            new Row
            {
                Spread = true,
                Anchor = Anchor.FillWidth,
                Children = [.. floors.Select(static floor => new Box { Width = Small, Height = Large, Children = [floor] })],
            },
        ];
    }

    /// <param name="won">How many floors are won.</param>
    /// <param name="isOver">Whether the run is over, so that there is no present floor.</param>
    public void UpdateStage(int won, bool isOver = false)
    {
        foreach (var (i, floor) in floors.Index())
        {
            var isNow = i == won && !isOver;
            floor.Key = i < won ? "dungeons/floor_marker_done" : isNow ? "dungeons/floor_marker_now" : "dungeons/floor_marker";
            floor.Size = isNow ? Large : Small;
        }
    }
}
