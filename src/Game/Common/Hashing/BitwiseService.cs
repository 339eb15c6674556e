namespace Core.Toolkit.Bitwise;

/// <summary>Reads and sets single bits of integers. A bit index beyond the last bit wraps around.</summary>
public static class BitwiseService
{
    public static T TurnOn<T>(T data, int bit)
        where T : IBinaryInteger<T> => data | (T.One << bit);

    public static T TurnOff<T>(T data, int bit)
        where T : IBinaryInteger<T> => data & ~(T.One << bit);

    public static bool IsOn<T>(T data, int bit)
        where T : IBinaryInteger<T> => (data & (T.One << bit)) != T.Zero;

    public static bool IsEven<T>(T data)
        where T : IBinaryInteger<T> => !IsOn(data, 0);

    public static bool IsOdd<T>(T data)
        where T : IBinaryInteger<T> => IsOn(data, 0);

    /// <summary>
    /// Copies the bits from startFrom up to, but not including, endFrom of one number into another, beginning at
    /// startTo.
    /// </summary>
    public static T CopyBit<T>(T fromData, T toData, int startFrom, int endFrom, int startTo)
        where T : IBinaryInteger<T>
    {
        for (var i = startFrom; i < endFrom; i++)
        {
            var bit = startTo + i - startFrom;
            toData = IsOn(fromData, i) ? TurnOn(toData, bit) : TurnOff(toData, bit);
        }

        return toData;
    }

    /// <summary>Returns the number with all bits outside of the range cleared.</summary>
    public static T GetPart<T>(T data, int start, int end)
        where T : IBinaryInteger<T> => CopyBit(data, T.Zero, start, end, start);
}
