namespace Ring;

public static class RingConstant
{
    /// <summary>The id that means "no ring is equipped".</summary>
    public const long EQUIP_NONE = -1;

    /// <summary>How many rings a player can own. Then one must be dismantled before the next is forged.</summary>
    public const int RING_NUMBER_MAX = 30;
}
