using System.Globalization;
using System.Runtime.CompilerServices;

namespace Resource;

/// <summary>The number type of economy and battle, for very large amounts. Calculating with it allocates nothing.</summary>
/// <remarks>
/// A number is a sum of units, each worth 1000 of the one below: normal (1), A (1000), B (1000²) … Z, AA, BB … ZZ (1000⁵²).
/// <code>
/// in memory    a float for each unit, and a bit mask of the units that are not 0. All units but normal hold whole
///              numbers, and all but ZZ less than 1000
/// in tables    a number and a unit: 250, 1.5A or 12BB. Parse reads it
/// for players  the same with up to two decimals, in the system's format: 1,5A in Germany
/// in saves     {"normal":{"unit_type":0,"unit_value":250.5},"A":{"unit_type":1,"unit_value":1.0}} for 1250.5
/// </code>
/// </remarks>
public struct BigNumber : IEquatable<BigNumber>, IComparable<BigNumber>
{
    private const int LastUnit = (int)UnitType.ZZ;
    private const int UnitMaxValue = 1000;

    // Players see two decimals of the highest unit. The second decimal is worth 10 of the next lower unit.
    private const int SecondDecimalAmount = 10;

    // Numbers that are too large become this amount of the highest unit that exists.
    private const double LargestAmount = 999.99;

    private static readonly string[] Suffixes = Enum.GetNames<UnitType>();

    private UnitAmounts amounts;
    private ulong nonZeroUnits;

    /// <summary>Creates a number from an amount of one unit, and spreads it over the units above and below.</summary>
    public BigNumber(UnitType unit, double number)
    {
        // Growth formulas can give infinity or NaN, which must never get into a player's balance.
        if (!(Math.Abs(number) < 1e200))
        {
            (unit, number) = number > 0 ? (UnitType.ZZ, LargestAmount) : (UnitType.normal, 0);
        }

        var highestUnit = (int)unit;
        for (; highestUnit > 0 && Math.Abs(number) < 1; highestUnit--)
        {
            number *= UnitMaxValue;
        }

        // Units more than three below the highest get nothing: the precision of a double hardly reaches them.
        var lowestUnit = Math.Max(0, highestUnit - 3);
        for (var i = lowestUnit; i < highestUnit; i++)
        {
            number *= UnitMaxValue;
        }

        AddAmount(lowestUnit, lowestUnit > 0 ? Math.Round(number) : number);
    }

    /// <summary>Creates the sum of some units.</summary>
    public BigNumber(params ReadOnlySpan<Unit> units)
    {
        foreach (var unit in units)
        {
            this += unit;
        }
    }

    [InlineArray(LastUnit + 1)]
    private struct UnitAmounts
    {
        private float firstAmount;
    }

    public static BigNumber Zero => default;

    public static BigNumber One { get; } = new(UnitType.normal, 1);

    private readonly int HighestUnit => BitOperations.Log2(nonZeroUnits | 1);

    public static BigNumber operator +(in BigNumber a, in BigNumber b)
    {
        var sum = a;
        for (var remainingUnits = b.nonZeroUnits; remainingUnits != 0; remainingUnits &= remainingUnits - 1)
        {
            var unit = BitOperations.TrailingZeroCount(remainingUnits);
            sum.AddAmount(unit, b.amounts[unit]);
        }

        return sum;
    }

    public static BigNumber operator +(in BigNumber a, Unit b) => a + new BigNumber(b.UnitType, b.UnitValue);

    /// <summary>Subtracts, but never returns less than 0.</summary>
    public static BigNumber operator -(in BigNumber a, in BigNumber b)
    {
        if (a <= b)
        {
            return Zero;
        }

        var difference = a;
        for (int unit = 0, highestUnit = a.HighestUnit; unit <= highestUnit; unit++)
        {
            var value = (double)difference.amounts[unit] - b.amounts[unit];
            if (value < 0)
            {
                value += UnitMaxValue;
                if ((float)value < UnitMaxValue)
                {
                    difference.amounts[unit + 1]--;
                }
                else
                {
                    // The difference is too small for the precision of a float: it counts as 0.
                    value = 0;
                }
            }

            difference.SetAmount(unit, value);
        }

        return difference;
    }

    public static BigNumber operator *(in BigNumber a, in BigNumber b) =>
        a.IsGreaterThanZero() && b.IsGreaterThanZero()
            ? CreateSaturating(a.HighestUnit + b.HighestUnit, a.GetAmountInHighestUnit() * b.GetAmountInHighestUnit())
            : Zero;

    public static BigNumber operator *(in BigNumber a, double factor)
    {
        if (!(factor > 0 && a.IsGreaterThanZero()))
        {
            return Zero;
        }

        var unit = a.HighestUnit;
        for (; factor >= UnitMaxValue && unit <= LastUnit; unit++)
        {
            factor /= UnitMaxValue;
        }

        return CreateSaturating(unit, a.GetAmountInHighestUnit() * factor);
    }

    public static BigNumber operator /(in BigNumber a, int parts) =>
        parts > 0 && a.IsGreaterThanZero() ? CreateSaturating(a.HighestUnit, a.GetAmountInHighestUnit() / parts) : Zero;

    /// <summary>Returns the ratio of a to b, or 0 if either of them is 0.</summary>
    public static float operator /(in BigNumber a, in BigNumber b) => a.IsGreaterThanZero() && b.IsGreaterThanZero()
        ? (float)Math.Min(
            float.MaxValue,
            Math.Pow(UnitMaxValue, a.HighestUnit - b.HighestUnit) * (a.GetAmountInHighestUnit() / b.GetAmountInHighestUnit()))
        : 0;

    public static bool operator >(in BigNumber a, in BigNumber b) => Compare(a, b) > 0;

    public static bool operator >=(in BigNumber a, in BigNumber b) => Compare(a, b) >= 0;

    public static bool operator <(in BigNumber a, in BigNumber b) => Compare(a, b) < 0;

    public static bool operator <=(in BigNumber a, in BigNumber b) => Compare(a, b) <= 0;

    /// <summary>Whether both are equal after rounding each unit. 0 equals only 0.</summary>
    public static bool operator ==(in BigNumber a, in BigNumber b)
    {
        if (a.nonZeroUnits == 0 || b.nonZeroUnits == 0 || a.HighestUnit != b.HighestUnit)
        {
            return a.nonZeroUnits == b.nonZeroUnits;
        }

        for (var remainingUnits = a.nonZeroUnits | b.nonZeroUnits; remainingUnits != 0; remainingUnits &= remainingUnits - 1)
        {
            var unit = BitOperations.TrailingZeroCount(remainingUnits);
            if (MathF.Round(a.amounts[unit]) != MathF.Round(b.amounts[unit]))
            {
                return false;
            }
        }

        return true;
    }

    public static bool operator !=(in BigNumber a, in BigNumber b) => !(a == b);

    /// <summary>Converts the power of a hero, but keeps only its two highest units.</summary>
    public static BigNumber GetBigNumberPower(double power)
    {
        var number = new BigNumber(UnitType.normal, power);
        var highestUnit = number.HighestUnit;
        for (var unit = 0; unit < highestUnit; unit++)
        {
            number.SetAmount(unit, unit == highestUnit - 1 ? Math.Truncate(number.amounts[unit]) : 0);
        }

        return number;
    }

    /// <summary>Reads a number from a table: 250, 1.5A or 12BB.</summary>
    public static BigNumber Parse(string text)
    {
        var digits = text.TrimEnd([.. "ABCDEFGHIJKLMNOPQRSTUVWXYZ"]);
        var unit = digits.Length == text.Length ? UnitType.normal : Enum.Parse<UnitType>(text[digits.Length..]);
        return new BigNumber(unit, double.Parse(digits, NumberStyles.Float, CultureInfo.InvariantCulture));
    }

    public readonly bool IsGreaterThanZero() => amounts[HighestUnit] > 0;

    public readonly float GetUnit(UnitType unit) => amounts[(int)unit];

    /// <summary>Returns the highest unit and its amount.</summary>
    public readonly Unit GetBiggestUnit() => new((UnitType)HighestUnit, amounts[HighestUnit]);

    /// <summary>Returns the number in its highest unit, with the unit below as the fraction.</summary>
    public readonly float GetBiggestUnitValue() =>
        HighestUnit == 0 ? amounts[0] : ((UnitMaxValue * amounts[HighestUnit]) + amounts[HighestUnit - 1]) / UnitMaxValue;

    /// <summary>Converts to an integer without the fraction. Larger numbers become the largest integer.</summary>
    public readonly int GetValueInInteger() => int.CreateSaturating(GetValueInDouble());

    public readonly double GetValueInDouble()
    {
        double value = 0;
        for (var unit = HighestUnit; unit >= 0; unit--)
        {
            value = (value * UnitMaxValue) + amounts[unit];
        }

        return value;
    }

    /// <summary>Returns the units to save, from the lowest up. Empty ones are left out, except the lowest.</summary>
    public readonly Unit[] ToUnits()
    {
        var units = new Unit[BitOperations.PopCount(nonZeroUnits | 1)];
        var remainingUnits = nonZeroUnits | 1;
        for (var i = 0; i < units.Length; i++, remainingUnits &= remainingUnits - 1)
        {
            var unit = BitOperations.TrailingZeroCount(remainingUnits);
            units[i] = new Unit((UnitType)unit, amounts[unit]);
        }

        return units;
    }

    /// <summary>Rounds down to the digits that players see, so that a balance never looks larger than it is.</summary>
    public readonly BigNumber RoundDown()
    {
        var rounded = default(BigNumber);
        rounded.SetAmount(HighestUnit, Math.Floor(amounts[HighestUnit]));
        if (HighestUnit > 0)
        {
            rounded.SetAmount(HighestUnit - 1, amounts[HighestUnit - 1] - (amounts[HighestUnit - 1] % SecondDecimalAmount));
        }

        return rounded;
    }

    /// <summary>Rounds up to the digits that players see, so that a price never looks lower than it is.</summary>
    public readonly BigNumber RoundUp()
    {
        var rounded = RoundDown();
        return rounded >= this ? rounded : rounded + (HighestUnit > 0
            ? new Unit((UnitType)(HighestUnit - 1), SecondDecimalAmount)
            : new Unit(UnitType.normal, 1));
    }

    /// <summary>Returns the text for players, such as 12.35A.</summary>
    /// <param name="includeNormalType">Whether numbers below 1000 are shown with decimals.</param>
    public readonly string GetValueTextInNormal(bool includeNormalType)
    {
        Span<char> text = stackalloc char[64];
        return TryFormat(text, out var length, includeNormalType) ? new string(text[..length]) : "";
    }

    /// <summary>Returns the text of a percentage, such as 12.35%. Up to a million percent it has no unit.</summary>
    public readonly string GetValueTextInPercent()
    {
        var percent = this * 100;
        return (percent.HighestUnit == 1 ? $"{percent.GetValueInDouble():0}" : percent.GetValueTextInNormal(true)) + "%";
    }

    /// <summary>Writes the text for players without allocating, for counters that change each frame.</summary>
    public readonly bool TryFormat(Span<char> destination, out int written, bool includeNormalType = false)
    {
        var suffix = HighestUnit == 0 ? "" : Suffixes[HighestUnit];
        var format = HighestUnit == 0 && !includeNormalType ? "N0" : "0.##";
        if (GetBiggestUnitValue().TryFormat(destination, out written, format) &&
            suffix.TryCopyTo(destination[written..]))
        {
            written += suffix.Length;
            return true;
        }

        written = 0;
        return false;
    }

    public readonly int CompareTo(BigNumber other) => Compare(this, other);

    public readonly bool Equals(BigNumber other) => this == other;

    public override readonly bool Equals(object? other) => other is BigNumber number && this == number;

    public override readonly int GetHashCode() => HashCode.Combine(HighestUnit, MathF.Round(amounts[HighestUnit]));

    public override readonly string ToString() => GetValueTextInNormal(true);

    private static int Compare(in BigNumber a, in BigNumber b)
    {
        var remainingUnits = a.nonZeroUnits | b.nonZeroUnits;
        while (remainingUnits != 0)
        {
            var unit = BitOperations.Log2(remainingUnits);
            if (a.amounts[unit] != b.amounts[unit])
            {
                return a.amounts[unit] > b.amounts[unit] ? 1 : -1;
            }

            remainingUnits ^= 1UL << unit;
        }

        return 0;
    }

    private static BigNumber CreateSaturating(int unit, double value) =>
        unit > LastUnit ? new BigNumber(UnitType.ZZ, LargestAmount) : new BigNumber((UnitType)unit, value);

    /// <summary>Returns the number in multiples of its highest unit, computed from its four highest units.</summary>
    private readonly double GetAmountInHighestUnit()
    {
        // Sums whole numbers and divides only at the end, so that a factor of 1 changes nothing.
        double value = 0;
        for (var unit = HighestUnit; unit > HighestUnit - 4; unit--)
        {
            value = (value * UnitMaxValue) + (unit < 0 ? 0 : amounts[unit]);
        }

        return value / 1e9;
    }

    private void AddAmount(int unit, double amount)
    {
        var sum = amounts[unit] + amount;
        while (unit < LastUnit && (float)sum >= UnitMaxValue)
        {
            var remainder = (float)(sum % UnitMaxValue);
            var carry = Math.Floor(sum / UnitMaxValue);
            if (remainder >= UnitMaxValue)
            {
                remainder = 0;
                carry++;
            }

            SetAmount(unit, remainder);
            sum = amounts[++unit] + carry;
        }

        SetAmount(unit, Math.Min(sum, float.MaxValue));
    }

    private void SetAmount(int unit, double value)
    {
        amounts[unit] = (float)value;
        var bit = 1UL << unit;
        nonZeroUnits = amounts[unit] == 0 ? nonZeroUnits & ~bit : nonZeroUnits | bit;
    }
}
