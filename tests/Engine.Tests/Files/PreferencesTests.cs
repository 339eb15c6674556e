using Xunit;

namespace Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("preferences").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void They_outlive_the_program()
    {
        var first = new Preferences(folder) { ["language"] = "vi", ["gone"] = "x" };
        first["gone"] = null;

        var second = new Preferences(folder);
        Assert.Equal("vi", second["language"]);
        Assert.Null(second["gone"]);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"language\":")]
    [InlineData("[1]")]
    public void A_broken_file_starts_them_anew(string content)
    {
        File.WriteAllText(Path.Combine(folder, "preferences.json"), content);
        var preferences = new Preferences(folder);
        Assert.Null(preferences["language"]);

        preferences["language"] = "en";
        Assert.Equal("en", new Preferences(folder)["language"]);
    }
}
