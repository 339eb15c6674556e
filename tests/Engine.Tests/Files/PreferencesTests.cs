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
        var preferences = new Preferences(storage) { ["language"] = "vi", ["removed"] = "x" };
        preferences["removed"] = null;
        preferences.Set("volume", 0.25f);
        preferences.Set("muted", true);
        preferences.Set("level", 7);
        preferences.Update(0.4f);
        Assert.Null(Reopen()["language"]);

        preferences.Update(0.2f);
        storage.Flush();
        var reopened = Reopen();
        Assert.Equal("vi", reopened["language"]);
        Assert.Null(reopened["removed"]);
        Assert.Equal((0.25f, true, 7), (reopened.Get("volume", 1f), reopened.Get("muted", false), reopened.Get("level", 0)));
        Assert.Equal((3, "en"), (reopened.Get("language", 3), reopened.Get("removed", "en")));
    }

    [Fact]
    public void A_failed_save_is_repeated_later()
    {
        using var storage = new Storage(folder);
        var preferences = new Preferences(storage) { ["language"] = "vi" };
        var folderInPlaceOfJournal = Directory.CreateDirectory(Path.Combine(folder, "journal"));
        preferences.Update(1);
        storage.Flush();
        folderInPlaceOfJournal.Delete();

        Assert.True(SpinWait.SpinUntil(() =>
        {
            preferences.Update(100);
            storage.Flush();
            return Reopen()["language"] == "vi";
        }, 5000));
    }

    private Preferences Reopen() => new(new Storage(folder));
}
