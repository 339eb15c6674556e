namespace Core.Toolkit.Bitwise;

/// <summary>Single bits of whole numbers. A position beyond the last bit counts on from the first.</summary>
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

    /// <summary>Writes the bits from one position up to another over those of a number, beginning at a third.</summary>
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

    /// <summary>Only the bits from one position up to another, in their places.</summary>
    public static T GetPart<T>(T data, int start, int end)
        where T : IBinaryInteger<T> => CopyBit(data, T.Zero, start, end, start);
}
