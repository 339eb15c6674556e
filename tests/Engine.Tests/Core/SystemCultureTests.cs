using System.Globalization;
using Xunit;

namespace Engine.Tests;

public class SystemCultureTests
{
    [Theory]
    [InlineData("en-US", "-1,234.5")]
    [InlineData("de-DE", "-1.234,5")]
    [InlineData("tr-TR", "-1.234,5")]
    [InlineData("sv-SE", "-1\u00A0234,5")]
    [InlineData("fr-FR", "-1\u202F234,5")]
    [InlineData("ar-EG", "-1,234.5")]
    [InlineData("fa-IR", "-1,234.5")]
    public void Numbers_have_the_systems_format_with_characters_of_the_games_fonts(string culture, string expected)
    {
        var number = (-1234.5).ToString("N1", SystemCulture.Simplify(CultureInfo.GetCultureInfo(culture)));
        Assert.Equal(expected, number);
        Assert.All(number, static sign => Assert.True(Fonts.IsInShippedFont(sign)));
    }

    [Theory]
    [InlineData("LC_TIME=de_DE.UTF-8", "24.12.2026 1,234.5")]
    [InlineData("LC_TIME=en_GB LC_NUMERIC=de_DE@euro", "24/12/2026 1.234,5")]
    [InlineData("LC_TIME=C.UTF-8 LC_NUMERIC=no/thing!", "12/24/2026 1,234.5")]
    [InlineData("LC_TIME=de_DE LC_ALL=en_US", "12/24/2026 1,234.5")]
    public void Formats_can_be_chosen_independently_of_the_language(string variables, string expected)
    {
        var chosen = SystemCulture.WithLocaleVariables(CultureInfo.GetCultureInfo("en-US"), name => FindVariable(variables, name));
        Assert.Equal(expected, string.Format(chosen, "{0:d} {1:N1}", new DateTime(2026, 12, 24), 1234.5));
    }

    [Theory]
    [InlineData("LANG=vi_VN.UTF-8", "vi-VN")]
    [InlineData("LANG=vi_VN.UTF-8 LC_ALL= LC_MESSAGES=pt_BR", "pt-BR")]
    [InlineData("LANG=vi_VN.UTF-8 LC_ALL=zh_TW.UTF-8", "zh-Hant")]
    [InlineData("LANG=zh_CN.GB18030", "zh-CN")]
    [InlineData("LANG=C.UTF-8", null)]
    [InlineData("LC_TIME=vi_VN", null)]
    public void The_language_is_read_from_the_environment_variables(string variables, string? expected) =>
        Assert.Equal(expected, SystemCulture.ReadLanguage(name => FindVariable(variables, name))?.Name);

    private static string? FindVariable(string variables, string name) =>
        variables.Split(' ').Select(static pair => pair.Split('=')).FirstOrDefault(pair => pair[0] == name)?[1];
}
