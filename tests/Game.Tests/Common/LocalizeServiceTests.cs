using System.Globalization;
using Artifact;
using Character;
using Effect;
using Utils;

namespace Game.Tests.Common;

public sealed class LocalizeServiceTests : IDisposable
{
    private readonly TempFolder folder = new();
    private readonly (CultureInfo Texts, CultureInfo Numbers) originalCultures = (CultureInfo.CurrentUICulture, CultureInfo.CurrentCulture);

    public LocalizeServiceTests()
    {
        Directory.CreateDirectory(Path.Combine(folder, "content", "texts"));
        WriteTable("common", """
            key,en,pt,zh-Hans,zh-Hant
            foes,Beat {0} foes,Vença {0} inimigos,打败 {0} 个敌人,打敗 {0} 個敵人
            new,Just written,,,
            slip,{0} of {1},{0} de {1},{0},{0}
            both,common,common,common,common
            """);
        WriteTable("quest", """
            key,en,pt,zh-Hans,zh-Hant
            clear,Pass {0},Passe {0},通过 {0},通過 {0}
            both,quest,quest,quest,quest
            pet_name_3,Inky,Tinta,墨墨,墨墨
            gacha_chest_3,Special chest,Baú especial,特别宝箱,特別寶箱
            """);
    }

    public void Dispose()
    {
        (CultureInfo.CurrentUICulture, CultureInfo.CurrentCulture) = originalCultures;
        folder.Dispose();
    }

    [Theory]
    [InlineData("", "pt-BR", "pt")]
    [InlineData("", "zh-TW", "zh-Hant")]
    [InlineData("", "zh-SG", "zh-Hans")]
    [InlineData("", "ko-KR", "en")]
    [InlineData("", "", "en")]
    [InlineData("zh-Hant", "pt-BR", "zh-Hant")]
    [InlineData("en", "pt-BR", "en")]
    [InlineData("no language!", "pt-BR", "pt")]
    public void Chosen_language_comes_before_the_language_of_the_device(string storedLanguage, string deviceLanguage, string expected)
    {
        using var game = StartGame(deviceLanguage, storedLanguage);
        Assert.Equal(expected, LocalizeService.GetSelectedLocale().Identifier);
    }

    [Fact]
    public void Text_file_with_an_error_does_not_affect_the_others()
    {
        WriteTable("broken", """
            key,en
            one,two,three
            """);
        using var game = StartGame("en");
        Assert.Equal("Pass 1-1", LocalizeService.GetLocalizedString("clear", "1-1"));
    }

    [Fact]
    public void Chosen_language_is_kept_after_a_restart()
    {
        using (StartGame("pt-BR"))
        {
            LocalizeService.SelectLocalize(LocalizeService.AvailableLocales[3]);
            Assert.Equal("打敗 5 個敵人", LocalizeService.GetLocalizedString("foes", 5));
        }

        using (StartGame("pt-BR"))
        {
            Assert.Equal("zh-Hant", LocalizeService.GetLanguageSelected());
            Assert.Equal("打敗 5 個敵人", LocalizeService.GetLocalizedString("foes", 5));
        }
    }

    [Fact]
    public void Text_is_found_by_its_key_and_its_placeholders_are_filled()
    {
        using var game = StartGame("pt-BR");
        Assert.Equal("Vença 5 inimigos", LocalizeService.GetLocalizedString("foes", 5));
        Assert.Equal("common", LocalizeService.GetLocalizedString("both"));
        Assert.Equal("#Foes", LocalizeService.GetLocalizedString("Foes", 5));
        Assert.Equal("Just written", LocalizeService.GetLocalizedString("new"));
        Assert.Equal("{0} de {1}", LocalizeService.GetLocalizedString("slip", 5));
        Assert.Equal("Tinta", LocalizeService.GetLocalizeResourceName(ResourceType.pet, 3));
        Assert.Equal("Baú especial", LocalizeService.GetLocalizeResourceName(ResourceType.gacha_chest, 3));
    }

    [Fact]
    public void Quest_texts_for_reports_are_in_English()
    {
        using var game = StartGame("pt-BR");
        Assert.Equal("Passe 1-3", LocalizeService.GetLocalizeQuest(false, "clear", "1-3"));
        Assert.Equal("Pass {0}", LocalizeService.GetLocalizeQuest(true, "clear", "1-3"));
        Assert.Equal("quest", LocalizeService.GetLocalizeQuest(true, "both"));

        LocalizeService.SelectLocalize(LocalizeService.AvailableLocales[0]);
        Assert.Equal("Pass 1-3", LocalizeService.GetLocalizeQuest(true, "clear", "1-3"));
    }

    [Theory]
    [InlineData("en-US", "1.5A", "56.7%")]
    [InlineData("de-DE", "1,5A", "56,7%")]
    [InlineData("sv-SE", "1,5A", "56,7%")]
    public void Numbers_follow_the_systems_format_in_texts_but_not_in_keys(string deviceLanguage, string money, string effect)
    {
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(deviceLanguage);
        using var game = StartGame("en");
        Assert.Equal(money, BigNumber.Parse("1.5A").GetValueTextInNormal(false));
        Assert.Equal(effect, EffectData.OfStat(StatType.attack, 0.567f).GetDescriptionValue());
        Assert.Equal("icon_artifact/zeus_-1", LoadSpriteService.LoadArtifactIcon(ArtifactType.zeus, -1));
    }

    private void WriteTable(string table, string texts) =>
        File.WriteAllText(Path.Combine(folder, "content", "texts", table + ".csv"), texts);

    private Engine.Game StartGame(string deviceLanguage, string storedLanguage = "")
    {
        CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo(deviceLanguage);
        var game = new Engine.Game(new GameOptions
        {
            DataFolder = Path.Combine(folder, "device"),
            ContentFolder = Path.Combine(folder, "content"),
        });
        if (storedLanguage.Length > 0)
        {
            game.Preferences["language_selected"] = storedLanguage;
        }

        Assert.Equal("#foes", LocalizeService.GetLocalizedString("foes"));
        var loading = LocalizeService.Initialize();
        while (!loading.IsCompleted)
        {
            Thread.Sleep(1);
            game.RunFrame(Engine.Game.FixedFrameSeconds);
        }

        loading.GetAwaiter().GetResult();
        return game;
    }
}
