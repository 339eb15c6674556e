using System.Globalization;

namespace Game.Tests.Common;

public class BigNumberTests
{
    /// <summary>Numbers with 1 to 53 units, many of which are zero, and numbers that differ only a little.</summary>
    public static BigNumber[] Samples { get; } = MakeSamples();

    [Fact]
    public void Addition_subtraction_and_comparison_match_BigInteger()
    {
        foreach (var a in Samples)
        {
            foreach (var b in Samples)
            {
                var (exactA, exactB) = (ToBigInteger(a), ToBigInteger(b));
                Assert.Equal(exactA + exactB, ToBigInteger(a + b));
                Assert.Equal(BigInteger.Max(0, exactA - exactB), ToBigInteger(a - b));
                Assert.Equal(exactA.CompareTo(exactB), Math.Sign(a.CompareTo(b)));
                Assert.Equal((exactA < exactB, exactA <= exactB, exactA > exactB, exactA >= exactB), (a < b, a <= b, a > b, a >= b));
                Assert.Equal((exactA == exactB, exactA != exactB), (a == b, a != b));
            }
        }
    }

    [Fact]
    public void Multiplication_and_division_match_BigInteger_except_for_rounding()
    {
        var maxProduct = BigInteger.Pow(1000, 52);
        foreach (var a in Samples)
        {
            foreach (var b in Samples)
            {
                var (exactA, exactB) = (ToBigInteger(a), ToBigInteger(b));
                if (exactA * exactB < maxProduct)
                {
                    AssertClose((double)(exactA * exactB), a * b);
                }

                var ratio = exactA == 0 || exactB == 0
                    ? 0
                    : Math.Min(float.MaxValue, Math.Exp(BigInteger.Log(exactA) - BigInteger.Log(exactB)));
                Assert.Equal(ratio, a / b, (ratio * 1e-6) + float.Epsilon);
            }

            AssertClose((double)ToBigInteger(a) * 0.3, a * 0.3);
            AssertClose((double)ToBigInteger(a) / 7, a / 7);
            Assert.Equal(a.ToString(), (a * 1).ToString());
        }

        static void AssertClose(double expected, BigNumber actual) =>
            Assert.Equal(expected, actual.GetValueInDouble(), expected * 1e-7);
    }

    [Fact]
    public void All_units_but_the_highest_stay_below_1000()
    {
        var random = new Random(5);
        var number = BigNumber.Zero;
        for (var i = 0; i < 20_000; i++)
        {
            var other = Samples[random.Next(Samples.Length)] * random.NextDouble();
            number = random.Next(3) switch
            {
                0 => number + other,
                1 => number - other,
                _ => other * (random.NextDouble() * 3000),
            };
            Assert.All(number.ToUnits()[..^1], unit => Assert.InRange(unit.UnitValue, 0, 999.99997f));
        }
    }

    [Theory]
    [InlineData(UnitType.A, 1.5, "500 1A")]
    [InlineData(UnitType.normal, 2500.25, "500.25 2A")]
    [InlineData(UnitType.A, 1500, "0 500A 1B")]
    [InlineData(UnitType.C, 5 + (1 / 1048576.0), "953.6743 5C")]
    [InlineData(UnitType.C, 0.000003, "0 3A")]
    [InlineData(UnitType.ZZ, 1004, "0 1004ZZ")]
    [InlineData(UnitType.normal, 999.99999, "0 1A")]
    [InlineData(UnitType.normal, -1, "-1")]
    [InlineData(UnitType.A, double.NaN, "0")]
    [InlineData(UnitType.A, double.PositiveInfinity, "0 990YY 999ZZ")]
    public void A_value_is_split_into_amounts_of_units(UnitType unit, double value, string units) =>
        Assert.Equal(units, ListUnits(new BigNumber(unit, value)));

    [Fact]
    public void Saved_units_are_read_as_they_were_written()
    {
        foreach (var number in Samples.Append(new BigNumber(UnitType.B, 1.2345678)).Append(new BigNumber(UnitType.normal, 0.7)))
        {
            var units = number.ToUnits();
            Assert.Equal(units, new BigNumber(units).ToUnits());
            Assert.Equal(units, new BigNumber([.. units.Reverse()]).ToUnits());
        }

        Assert.Equal(BigNumber.Zero, new BigNumber((Unit[]?)null));
    }

    [Fact]
    public void Subtraction_borrows_across_empty_units()
    {
        Assert.Equal("999 999A 999B", ListUnits(Parse("1C") - Parse("1")));
        Assert.Equal("0 1A", ListUnits(Parse("1A") - Parse("0.000001")));
        Assert.Equal(BigNumber.Zero, Parse("5") - Parse("7"));
        Assert.Equal(BigNumber.Zero, Parse("5") - Parse("5"));
    }

    [Fact]
    public void Equality_rounds_fractions_but_zero_equals_only_zero()
    {
        Assert.True(Parse("2.5") == Parse("2") && Parse("2.5") != Parse("3"));
        Assert.True(Parse("2.5").GetHashCode() == Parse("2").GetHashCode());
        Assert.True(Parse("5.9996A") != Parse("6A"));
        Assert.True(BigNumber.Zero == new BigNumber(UnitType.normal, 0));
        Assert.True(BigNumber.Zero != Parse("0.4"));
    }

    [Fact]
    public void Too_large_and_too_small_results_saturate()
    {
        Assert.Equal("0 990YY 999ZZ", ListUnits(Parse("1ZZ") * Parse("1A")));
        Assert.Equal("0 990YY 999ZZ", ListUnits(Parse("1ZZ") * double.PositiveInfinity));
        Assert.Equal(int.MaxValue, Parse("1D").GetValueInInteger());
        Assert.Equal(20_000_001, Parse("20000001.9").GetValueInInteger());
        Assert.Equal(-1, Parse("-1").GetValueInInteger());
        Assert.Equal(float.MaxValue, Parse("1ZZ") / Parse("1"));
        Assert.Equal(BigNumber.Zero, Parse("5A") * -1);
        Assert.Equal(BigNumber.Zero, Parse("5A") * double.NaN);
        Assert.Equal(BigNumber.Zero, Parse("5A") / 0);
        Assert.Equal(0, Parse("5A") / BigNumber.Zero);
    }

    [Theory]
    [InlineData(999.5, "999.5")]
    [InlineData(1234.5, "234 1A")]
    [InlineData(1_234_567, "0 234A 1B")]
    [InlineData(1e30, "0 1J")]
    public void Power_keeps_its_two_highest_units(double power, string units) =>
        Assert.Equal(units, ListUnits(BigNumber.GetBigNumberPower(power)));

    [Theory]
    [InlineData("0", "0", "0", "0%")]
    [InlineData("0.6", "1", "0.6", "60%")]
    [InlineData("0.12345", "0", "0.12", "12.35%")]
    [InlineData("12", "12", "12", "1200%")]
    [InlineData("999.6", "1,000", "999.6", "99960%")]
    [InlineData("5A", "5A", "5A", "500000%")]
    [InlineData("12345", "12.35A", "12.35A", "1.23B%")]
    [InlineData("3.07BB", "3.07BB", "3.07BB", "307BB%")]
    [InlineData("1004ZZ", "1004ZZ", "1004ZZ", "100400ZZ%")]
    public void Formatted_numbers_are_short_and_follow_the_systems_format(string number, string rounded, string exact, string percent)
    {
        var culture = CultureInfo.CurrentCulture;
        try
        {
            CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
            var value = Parse(number);
            Assert.Equal((rounded, exact, percent),
                (value.GetValueTextInNormal(false), value.GetValueTextInNormal(true), value.GetValueTextInPercent()));

            CultureInfo.CurrentCulture = new CultureInfo("vi-VN");
            Assert.Equal(exact.Replace('.', ','), Parse(number).GetValueTextInNormal(true));
        }
        finally
        {
            CultureInfo.CurrentCulture = culture;
        }
    }

    [Theory]
    [InlineData("4.8", "4", "5")]
    [InlineData("0.3", "0", "1")]
    [InlineData("999.6", "999", "1A")]
    [InlineData("12", "12", "12")]
    [InlineData("12.35A", "12.35A", "12.35A")]
    [InlineData("12345", "12.34A", "12.35A")]
    [InlineData("12340.5", "12.34A", "12.35A")]
    [InlineData("999.999B", "999.99B", "1C")]
    public void Balances_are_rounded_down_and_prices_up(string number, string owned, string price)
    {
        var value = Parse(number);
        Assert.Equal((owned, price), ($"{value.RoundDown()}", $"{value.RoundUp()}"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("A")]
    [InlineData("5AB")]
    [InlineData("5a")]
    [InlineData("5 gold")]
    public void Invalid_text_is_rejected(string text)
    {
        var error = Record.Exception(() => BigNumber.Parse(text));
        Assert.True(error is FormatException or ArgumentException, $"{error}");
    }

    [Fact]
    public void Calculating_and_formatting_allocate_nothing()
    {
        Span<char> text = stackalloc char[32];
        var (health, damage) = (Parse("12.5BB"), Parse("3.2AA"));
        long before = 0;
        for (var i = 0; i < 3000; i++)
        {
            // Only allocations after the first 1000 rounds count, as the code is still being compiled before.
            before = i == 1000 ? GC.GetAllocatedBytesForCurrentThread() : before;
            health = (health - (damage * 1.5) + (damage * damage) + damage) / 2;
            Assert.True(health.TryFormat(text, out _) && health != damage && (health > damage || health / damage < 1));
        }

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    private static BigNumber Parse(string text) => BigNumber.Parse(text);

    private static string ListUnits(BigNumber number) => string.Join(' ', number.ToUnits().Select(unit =>
        string.Create(CultureInfo.InvariantCulture, $"{unit.UnitValue}{(unit.UnitType == 0 ? "" : unit.UnitType)}")));

    private static BigInteger ToBigInteger(BigNumber number) => number.ToUnits().Aggregate(BigInteger.Zero,
        (sum, unit) => sum + ((BigInteger)unit.UnitValue * BigInteger.Pow(1000, (int)unit.UnitType)));

    private static BigNumber[] MakeSamples()
    {
        var random = new Random(1);
        var samples = new List<BigNumber> { BigNumber.Zero, BigNumber.One };
        for (var i = 0; i < 80; i++)
        {
            var number = BigNumber.Zero;
            for (var unit = random.Next(53); unit >= 0; unit -= random.Next(1, 5))
            {
                number += new BigNumber((UnitType)unit, random.Next(5) == 0 ? 999 : random.Next(1000));
            }

            samples.Add(number);
            samples.Add(number + BigNumber.One);
        }

        return [.. samples];
    }
}
