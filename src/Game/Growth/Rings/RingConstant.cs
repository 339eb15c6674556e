namespace Ring;

public static class RingConstant
{
    /// <summary>Stands for the ring of those who wear none.</summary>
    public const long EQUIP_NONE = -1;

    /// <summary>Who has so many must part with one before the next is forged.</summary>
    public const int RING_NUMBER_MAX = 30;
}
