using Xunit;

namespace Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("preferences").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void Preferences_are_saved_half_a_second_after_a_change()
    {
        using var storage = new Storage(folder);
        var first = new Preferences(storage) { ["language"] = "vi", ["removed"] = "x" };
        first["removed"] = null;
        first.Set("volume", 0.25f);
        first.Set("muted", true);
        first.Set("level", 7);
        first.Update(0.4f);
        Assert.Null(Reopened()["language"]);

        first.Update(0.2f);
        storage.Flush();
        var second = Reopened();
        Assert.Equal("vi", second["language"]);
        Assert.Null(second["removed"]);
        Assert.Equal((0.25f, true, 7), (second.Get("volume", 1f), second.Get("muted", false), second.Get("level", 0)));
        Assert.Equal((3, "en"), (second.Get("language", 3), second.Get("removed", "en")));
    }

    [Fact]
    public void A_failed_save_is_repeated_later()
    {
        using var storage = new Storage(folder);
        var preferences = new Preferences(storage) { ["language"] = "vi" };
        var obstacle = Directory.CreateDirectory(Path.Combine(folder, "journal"));
        preferences.Update(1);
        storage.Flush();
        obstacle.Delete();

        Assert.True(SpinWait.SpinUntil(() =>
        {
            preferences.Update(100);
            storage.Flush();
            return Reopened()["language"] == "vi";
        }, 5000));
    }

    private Preferences Reopened() => new(new Storage(folder));
}
