using System.Globalization;
using Xunit;

namespace Engine.Tests;

public class WritingTests
{
    [Theory]
    [InlineData("en-US", "-1,234.5")]
    [InlineData("de-DE", "-1.234,5")]
    [InlineData("tr-TR", "-1.234,5")]
    [InlineData("sv-SE", "-1\u00A0234,5")]
    [InlineData("fr-FR", "-1\u202F234,5")]
    [InlineData("ar-EG", "-1,234.5")]
    [InlineData("fa-IR", "-1,234.5")]
    public void Numbers_look_like_the_systems_in_signs_that_every_key_and_font_has(string culture, string expected)
    {
        var written = (-1234.5).ToString("N1", Writing.Plain(CultureInfo.GetCultureInfo(culture)));
        Assert.Equal(expected, written);
        Assert.All(written, static sign => Assert.True(Fonts.Ships(sign)));
    }
}
