using Character.UI;

namespace Character;

/// <summary>
/// The numbers that are in the air. What strikes one spot within a moment is one number: foes stand so close that nobody could
/// read one for each. A spot is at least as wide as its number.
/// </summary>
public sealed class WoundNumbers
{
    private const float Spot = 2.2f;
    private readonly List<TextHpInGame> texts = [];

    /// <summary>Adds a hit to a number that has just appeared there. False if there is none; older ones then make room.</summary>
    public bool Join(WoundKind kind, float place, in BigNumber value, bool isCritical)
    {
        foreach (var text in texts)
        {
            if (text.Kind == kind && MathF.Abs(text.Object.Position.X - place) < Math.Max(Spot, text.Room) &&
                text.TryAdd(value, isCritical))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>
    /// Where a number has to go to touch none that matters more, was there before or cannot give way: -1 to the left, 1 to the
    /// right, 0 if it touches none.
    /// </summary>
    public int FindWayOut(TextHpInGame text)
    {
        var isBefore = true;
        foreach (var other in texts)
        {
            if (other == text)
            {
                isBefore = false;
            }
            else if ((other.Kind < text.Kind || (other.Kind == text.Kind && isBefore) || other.IsCornered) &&
                !other.IsLeaving && other.Area.IntersectsWith(text.Area))
            {
                return text.Area.MidX < other.Area.MidX ? -1 : 1;
            }
        }

        return 0;
    }

    public void Add(TextHpInGame text) => texts.Add(text);

    public void Remove(TextHpInGame text) => texts.Remove(text);
}
