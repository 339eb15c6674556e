using Player;
using SkiaSharp;

namespace UI;

/// <summary>A bar of a hero's levels, with a mark at each level that gives a bonus for owning the hero.</summary>
/// <param name="clickOwnedEffect">Called with the mark that was clicked, and its bonuses.</param>
public sealed class HeroTrackUI(Action<Node, IReadOnlyList<HeroOwnedEffectLevelCsv>> clickOwnedEffect) : Box
{
    private const float Thickness = 10;

    private readonly List<HeroChangeOwnedEffectItem> items = [];
    private int markCount;
    private float reachedMarks;

    public void InitData(IReadOnlyList<HeroOwnedEffectLevelCsv> effects, int level)
    {
        var marks = effects.GroupBy(static effect => effect.OwnedEffectLevel).OrderBy(static mark => mark.Key)
            .Select(static mark => mark.ToArray()).ToArray();
        while (items.Count < marks.Length)
        {
            items.Add(Add(new HeroChangeOwnedEffectItem()));
        }

        markCount = marks.Length;
        reachedMarks = 0;
        foreach (var (i, item) in items.Index())
        {
            item.Active = i < marks.Length;
            if (!item.Active)
            {
                continue;
            }

            var mark = marks[i];
            var levelNeeded = mark[0].OwnedEffectLevel;
            item.Anchor = Anchor.At((i + 0.5f) / marks.Length, 0.5f);
            item.InitData(mark, level >= levelNeeded);
            item.Clicked = () => clickOwnedEffect(item, mark);
            if (level >= levelNeeded)
            {
                var nextLevelNeeded = i + 1 < marks.Length ? marks[i + 1][0].OwnedEffectLevel : levelNeeded;
                reachedMarks = i + (nextLevelNeeded > levelNeeded ? (float)(level - levelNeeded) / (nextLevelNeeded - levelNeeded) : 0);
            }
        }
    }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        if (markCount == 0)
        {
            return;
        }

        var markDistance = Extent.X / markCount;
        DrawTrack(painter, markCount - 1, markDistance, 5, Palette.Ink);
        DrawTrack(painter, markCount - 1, markDistance, 0, Recolor(Palette.Edge));
        DrawTrack(painter, Math.Min(reachedMarks, markCount - 1), markDistance, 0, Palette.Gold);
    }

    private void DrawTrack(Painter painter, float lengthInMarks, float markDistance, float outline, SKColor color) => painter.Fill(
        SKRect.Create(
            markDistance / 2, (Extent.Y / 2) - (Thickness / 2) - outline, lengthInMarks * markDistance, Thickness + (2 * outline)),
        color);
}
