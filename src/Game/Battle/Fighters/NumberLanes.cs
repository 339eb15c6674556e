using Character.UI;

namespace Character;

/// <summary>
/// The three lanes in which numbers rise from a fighter: large ones in the middle, those of helpers beside them. Helpers
/// strike so often that what follows closely is added to the number that is there.
/// </summary>
public sealed class NumberLanes
{
    private const double Close = 0.3;

    private readonly (TextHpInGame? Text, long Life, double Since)[] lanes = new (TextHpInGame?, long, double)[3];
    private int side = 1;
    private int row;

    /// <summary>Adds a helper's hit to a number that has just appeared. False if there is none.</summary>
    public bool Join(in BigNumber value, double now)
    {
        side = -side;
        var (text, life, since) = lanes[side + 1];
        if (text is null || text.Life != life || now - since > Close)
        {
            return false;
        }

        text.Add(value);
        return true;
    }

    /// <summary>Gives a new number its lane, from -1 on the left to 1, and tells how many of the same moment rise above it.</summary>
    public (int Lane, int Row) Take(TextHpInGame text, bool isLarge, double now)
    {
        var lane = isLarge ? 0 : side;
        row = isLarge && now == lanes[1].Since ? row + 1 : 0;
        lanes[lane + 1] = (text, text.Life, now);
        return (lane, row);
    }
}
