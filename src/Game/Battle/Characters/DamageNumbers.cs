using Character.UI;

namespace Character;

/// <summary>
/// The damage numbers on the screen. Hits that land near each other at almost the same time are summed into one number,
/// as there is no room for one number per enemy. <see cref="TextHpInGame"/> draws each number.
/// </summary>
public sealed class DamageNumbers
{
    private const float MinMergeDistance = 2.2f;
    private readonly List<TextHpInGame> texts = [];

    /// <summary>
    /// Adds a hit to a damage number of its kind that has just appeared nearby. Returns false if there is none. Older
    /// ones nearby then disappear, to make room for a new one.
    /// </summary>
    public bool TryMerge(DamageNumberKind kind, float x, in BigNumber value, bool isCritical)
    {
        foreach (var text in texts)
        {
            if (text.Kind == kind && MathF.Abs(text.Object.Position.X - x) < Math.Max(MinMergeDistance, text.MergeDistance) &&
                text.TryAdd(value, isCritical))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>
    /// Returns the direction in which a damage number has to move so that it covers no other that is more important,
    /// older and of the same kind, or stuck at the edge: -1 for left, 1 for right, 0 to stay.
    /// </summary>
    public int GetAvoidDirection(TextHpInGame text)
    {
        var isOtherOlder = true;
        foreach (var other in texts)
        {
            if (other == text)
            {
                isOtherOlder = false;
            }
            else if ((other.Kind < text.Kind || (other.Kind == text.Kind && isOtherOlder) || other.IsBlockedByEdge) &&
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
