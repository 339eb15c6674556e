using Gameplay.Dungeon;

namespace UI;

/// <summary>The points of the supporting heroes, and marks for their bonuses. A click on a mark explains it.</summary>
public sealed class DungeonRingPointProcessUI : Column
{
    private const float MarkSize = 84;

    private readonly IReadOnlyList<RingBonusValue> bonuses = PlayerService.DungeonService.RingConfig.PointBonuses;
    private readonly NumberLabel currentPointTxt = new(TextStyle.Title);
    private readonly ProgressBar fillImage = new(BarStyle.Gold) { Height = 40, Anchor = Anchor.FillWidth };
    private readonly List<(RingBonusValue Bonus, Button Mark)> marks = [];
    private readonly Label infoTxt = new(TextStyle.Secondary) { Align = TextAlign.Center, Wraps = true, MaxLines = 2, Height = 72 };
    private int points;
    private int? selectedBonusPoints;

    public DungeonRingPointProcessUI()
    {
        Gap = 10;
        var bar = new Box { Height = MarkSize, Margin = (0, 0, MarkSize / 2, 0), Children = [fillImage] };
        foreach (var bonus in bonuses)
        {
            var mark = bar.Add(new Button
            {
                Size = MarkSize,
                CornerRadius = MarkSize / 2,
                Padding = 0,
                Anchor = Anchor.At((float)bonus.Point / bonuses[^1].Point, 0.5f),
                Clicked = () => OnClick(bonus.Point),
                Children =
                [
                    new Picture(LoadSpriteService.LoadIconType(PathService.GetRingIconType(getIconDefault: false))) { Size = 54 },
                    new Label($"{bonus.Point}", TextStyle.Strong with { Size = 26 })
                    {
                        Floats = true,
                        Anchor = Anchor.Bottom,
                        Offset = new Vector2(0, 14),
                    },
                ],
            });
            marks.Add((bonus, mark));
        }

        Children =
        [
            new Row
            {
                Children =
                [
                    new Label(Text(LocalizeConstant.BOARD_POINTS), TextStyle.Heading) { Grow = 1, Color = Palette.Secondary },
                    currentPointTxt,
                ],
            },
            bar,
            infoTxt,
        ];
    }

    public void SetData(int point)
    {
        points = point;
        currentPointTxt.Set(point);
        fillImage.GlideTo((float)point / bonuses[^1].Point);
        foreach (var (bonus, mark) in marks)
        {
            mark.Fill = point >= bonus.Point ? Palette.Gold : Palette.Edge;
        }

        ShowInfo();
    }

    private void OnClick(int point)
    {
        selectedBonusPoints = selectedBonusPoints == point ? null : point;
        ShowInfo();
    }

    // Explains the bonus that was clicked, or else the next one that can be reached.
    private void ShowInfo()
    {
        var point = selectedBonusPoints ??
            bonuses.Select(static bonus => bonus.Point).FirstOrDefault(needed => needed > points, bonuses[^1].Point);
        infoTxt.Text = TextOf(LocalizeConstant.RING_DUNGEON_POINT_X_BUFF_INFO, point, point);
    }
}
