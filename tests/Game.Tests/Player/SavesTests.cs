using System.Text;
using Authentication;
using FirebaseBackend;
using Login;
using Platform;
using PlayerData.Message;
using Tracking;
using UI.Model;

namespace Game.Tests.Player;

public sealed class SavesTests : IDisposable
{
    private const int SecondsToCloudSave = 61;

    private readonly TempFolder folder = new();
    private string playerIdOnDeviceOne = "";

    private static PlayerSaveLoadService Saves => Singleton.Of<PlayerSaveLoadService>();

    private static FirebaseService Firebase => Singleton.Of<FirebaseService>();

    private static int Gold
    {
        get => GoldOf(Saves.MoneyCollection.SnapshotFromDevice);
        set => PlayerService.MoneyService.SetMoney(MoneyType.gold, new BigNumber(UnitType.normal, value));
    }

    private static bool HasPlayedStory => PlayerService.TutorialService.IsPlayStoryGame();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Killed_game_restores_a_payment_together_with_what_it_bought()
    {
        using (var device = Start("one"))
        {
            Gold = 500;
            device.RunWithSaving(2);
            PlayerService.MoneyService.SubMoney(MoneyType.gold, new BigNumber(UnitType.normal, 200), SpendSource.none, "");
            PlayerService.TutorialService.SetPlayStoryGame();
            device.RunWithSaving(1);
            CopyAfterCrash("one", "early");
            device.RunWithSaving(2);
            CopyAfterCrash("one", "late");
        }

        using (Start("early"))
        {
            Assert.Equal((500, false), (Gold, HasPlayedStory));
        }

        using (Start("late"))
        {
            Assert.Equal((300, true), (Gold, HasPlayedStory));
        }
    }

    [Fact]
    public void Saving_continues_after_a_clock_change_a_failed_write_and_a_faulty_collection()
    {
        using (var device = Start("one"))
        {
            device.Now = device.Now.AddYears(-1);
            new SaveLoadService<FaultyCollection>("faulty").SaveData(new FaultyCollection());
            device.Game.Storage.Flush();
            File.Delete(Path.Combine(folder, "one", "journal"));
            var folderInPlaceOfJournal = Directory.CreateDirectory(Path.Combine(folder, "one", "journal"));
            Gold = 5;
            device.RunWithSaving(4);
            folderInPlaceOfJournal.Delete();
            device.RunWithSaving(4);
            CopyAfterCrash("one", "killed");
        }

        using (Start("killed"))
        {
            Assert.Equal(5, Gold);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Second_device_asks_which_save_to_keep_and_applies_the_choice(bool keepsLocal)
    {
        var expectedGold = keepsLocal ? 100 : 7;
        using (var device = Start("one"))
        {
            Assert.Equal(LogicCode.SUCCESS, BindAccount(device));
            Gold = 7;
            PlayerService.TutorialService.SetPlayStoryGame();
            device.RunWithSaving(SecondsToCloudSave);
        }

        using (var device = Start("two"))
        {
            Gold = 100;
            Assert.Equal(LogicCode.DATA_CONFLICTED, BindAccount(device));
            Gold = 101;
            Gold = 100;
            Saves.ForceSaveAll(ignoreIsCheating: true);
            device.RunWithSaving(SecondsToCloudSave);
        }

        // A player who has not chosen is asked again at the next start.
        using (var device = Start("two", LogicCode.DATA_CONFLICTED))
        {
            Assert.Equal(7, GoldOf(Saves.MoneyCollection.SnapshotFromFirestore));
            Assert.Equal((100, false), (Gold, HasPlayedStory));
            var goldAtMessages = new List<int>();
            WorldMessenger.Sub<SelectSnapshotFinish>(() => goldAtMessages.Add(Gold));

            device.Platform.Faults.FailWrites = true;
            Assert.NotEqual(LogicCode.SUCCESS, device.Wait(Saves.SelectSnapshotAndSave(keepsLocal, true)).LogicCode);
            device.Platform.Faults.FailWrites = false;
            Assert.Equal(LogicCode.SUCCESS, device.Wait(Saves.SelectSnapshotAndSave(keepsLocal, true)).LogicCode);
            Assert.NotEqual(LogicCode.SUCCESS, device.Wait(Saves.SelectSnapshotAndSave(!keepsLocal, true)).LogicCode);

            Assert.Equal([expectedGold], goldAtMessages);
            Assert.Equal(!keepsLocal, HasPlayedStory);
        }

        using (Start("two"))
        {
            Assert.Equal((expectedGold, !keepsLocal), (Gold, HasPlayedStory));
        }

        using (Start("one", LogicCode.DATA_CONFLICTED))
        {
            Assert.Equal(expectedGold, GoldOf(Saves.MoneyCollection.SnapshotFromFirestore));
        }
    }

    [Fact]
    public void Cloud_that_does_not_answer_is_not_treated_as_empty()
    {
        PlayOnDeviceOne();
        Array.ForEach(Directory.GetFiles(Path.Combine(folder, "one"), "player_*"), File.Delete);
        using (var device = Start("one", LogicCode.CLOUD_FAILS, faults => faults.FailReads = true))
        {
            device.Platform.Faults.FailReads = false;
            Assert.Equal(LogicCode.SUCCESS, device.Wait(Saves.LoadDataAfterFinishLogin(true)).LogicCode);
            Assert.Equal(7, Gold);
        }

        using (var device = Start("two"))
        {
            device.Wait(Singleton.Of<LoginService>().Login(AuthMethod.BINDING_GOOGLE));
            device.Platform.Faults.RequestsBeforeFailure = 3;
            Assert.Equal(LogicCode.CLOUD_FAILS, device.Wait(Saves.LoadDataAfterBinding()).LogicCode);
            device.Platform.Faults.RequestsBeforeFailure = null;
            device.RunWithSaving(SecondsToCloudSave);
        }

        using (Start("two", LogicCode.DATA_CONFLICTED))
        {
            Assert.Equal(7, GoldOf(Saves.MoneyCollection.SnapshotFromFirestore));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Game_starts_with_local_data_if_the_cloud_fails_or_is_slow(bool isFailing)
    {
        PlayOnDeviceOne();
        using var device = Start("one", setFaults: faults =>
        {
            faults.FailReads = isFailing;
            faults.Delay = isFailing ? default : TimeSpan.FromSeconds(3);
        });
        Assert.Equal(7, Gold);
        Gold = 8;
        PlayerService.RouletteService.CheatNewDay();
        device.Platform.Faults.FailReads = false;
        device.Platform.Faults.Delay = default;
        device.RunWithSaving(SecondsToCloudSave);
        Assert.Equal(8, GoldInCloud(device));

        // A collection that was created in the meantime is saved as well.
        var rouletteDocument = Firebase.GetDocument("player_roulette", Firebase.GetPlayerId());
        Assert.Equal(CloudAnswer.Found, device.Wait(rouletteDocument.Get()).Answer);
    }

    [Fact]
    public void Offline_start_does_not_overwrite_the_progress_of_another_device()
    {
        PlayOnDeviceOne();
        using (var device = Start("two"))
        {
            Assert.Equal(LogicCode.DATA_CONFLICTED, BindAccount(device));
            device.Wait(Saves.SelectSnapshotAndSave(selectLocal: false, needReload: true));
            Gold = 50;
            device.RunWithSaving(SecondsToCloudSave);
        }

        using (var device = Start("one", haveInternet: false))
        {
            Gold = 8;
            device.RunWithSaving(SecondsToCloudSave);
            Saves.ForceSaveAll(true);
        }

        using (Start("one", LogicCode.DATA_CONFLICTED))
        {
            Assert.Equal((8, 50), (Gold, GoldOf(Saves.MoneyCollection.SnapshotFromFirestore)));
        }
    }

    [Fact]
    public void Failed_uploads_cause_no_conflict_on_a_single_device()
    {
        PlayOnDeviceOne();
        using (var device = Start("one", setFaults: static faults => faults.FailWrites = true))
        {
            Gold = 8;
            device.RunHourWithSaving(Saves);
            Assert.Equal((false, true), (Saves.IsConflicted, Saves.IsCloudSaveOverdue));
        }

        using (var device = Start("one"))
        {
            Assert.True(Saves.IsCloudSaveOverdue);
            device.RunWithSaving(SecondsToCloudSave);
            Assert.Equal(8, GoldInCloud(device));
            Assert.False(Saves.IsCloudSaveOverdue);
        }
    }

    [Theory]
    [InlineData(null)]
    [InlineData(0)]
    [InlineData(1)]
    public void Cloud_save_is_newer_unless_this_device_was_played_offline(int? offlineHours)
    {
        PlayOnDeviceOne();
        using (var device = Start("two"))
        {
            Assert.Equal(LogicCode.DATA_CONFLICTED, BindAccount(device));
            Assert.False(Saves.IsCloudNewer);
            device.Wait(Saves.SelectSnapshotAndSave(selectLocal: false, needReload: true));
            Gold = 50;
            device.RunWithSaving(SecondsToCloudSave);

            // Only the last stamp of each device is kept, however often it has saved.
            Assert.Equal(2, Saves.AuthCollection.SnapshotFromDevice!.DeviceUploadStamps.Count);
        }

        if (offlineHours is { } hours)
        {
            // Even a few seconds without the cloud count as progress, as they are enough to claim idle rewards and gifts.
            using var device = Start("one", haveInternet: false);
            device.Platform.Faults.Offline = true;
            device.RunWithSaving(4);
            for (; hours > 0; hours--)
            {
                device.RunHourWithSaving(Saves);
            }
        }

        using (var device = Start("one", LogicCode.DATA_CONFLICTED))
        {
            Assert.Equal(offlineHours is null, Saves.IsCloudNewer);
            device.Wait(Saves.SelectSnapshotAndSave(selectLocal: true, needReload: true));
        }

        using (Start("two", LogicCode.DATA_CONFLICTED))
        {
            Assert.False(Saves.IsCloudNewer);
        }
    }

    [Fact]
    public void Choice_between_saves_shows_when_each_was_last_played()
    {
        PlayOnDeviceOne();
        using (var device = Start("two", days: 2))
        {
            Assert.Equal(LogicCode.DATA_CONFLICTED, BindAccount(device));
            device.Wait(Saves.SelectSnapshotAndSave(selectLocal: false, needReload: true));
            Gold = 50;
            device.RunWithSaving(SecondsToCloudSave);
        }

        using (var device = Start("one", LogicCode.DATA_CONFLICTED, days: 5))
        {
            device.RunWithSaving(4);
            foreach (var (isLocal, days) in new[] { (true, 0), (false, 2) })
            {
                var saveElement = device.Game.Interface.Add(new SelectDataElement(isLocal, static _ => { }));
                var expectedText = $"{device.Now.AddDays(days - 5).ToLocalTime():d}\n";
                Assert.Contains(device.Labels(), label => label.Text.StartsWith(expectedText, StringComparison.Ordinal));
                saveElement.Destroy();
            }
        }
    }

    [Fact]
    public void Chosen_save_is_not_visible_before_its_message_is_published()
    {
        PlayOnDeviceOne();
        using var device = Start("two");
        Gold = 100;
        Assert.Equal(LogicCode.DATA_CONFLICTED, BindAccount(device));
        var messageCount = 0;
        WorldMessenger.Sub<SelectSnapshotFinish>(() => messageCount++);
        var choice = Saves.SelectSnapshotAndSave(selectLocal: false, needReload: true);
        device.Wait(static () => Gold == 7);
        Assert.Equal(1, messageCount);
        device.Wait(choice);
    }

    [Fact]
    public void Chosen_save_stays_in_sync_if_the_cloud_is_read_again_at_the_same_time()
    {
        PlayOnDeviceOne();
        using var device = Start("two");
        Assert.Equal(LogicCode.DATA_CONFLICTED, BindAccount(device));
        var otherRead = Saves.PrepareSaveChoice();
        Assert.Equal(LogicCode.SUCCESS, device.Wait(Saves.SelectSnapshotAndSave(selectLocal: false, needReload: true)).LogicCode);
        device.Wait(otherRead);
        Gold = 8;
        device.RunWithSaving(SecondsToCloudSave);
        Assert.Equal(8, GoldInCloud(device));
    }

    [Fact]
    public void Failed_uploads_are_repeated_once_the_cloud_accepts_writes()
    {
        PlayOnDeviceOne();
        using var device = Start("one");
        device.RunWithSaving(SecondsToCloudSave);
        Gold = 8;
        device.Platform.Faults.FailWrites = true;
        device.RunWithSaving(SecondsToCloudSave);
        device.Platform.Faults.FailWrites = false;
        device.RunWithSaving(2 * SecondsToCloudSave);
        Assert.Equal(8, GoldInCloud(device));
    }

    [Fact]
    public void Player_is_not_asked_to_choose_while_the_cloud_rejects_writes()
    {
        PlayOnDeviceOne();
        using var device = Start("two");
        device.Wait(Singleton.Of<LoginService>().Login(AuthMethod.BINDING_GOOGLE));
        device.Platform.Faults.FailWrites = true;
        Assert.Equal(LogicCode.CLOUD_FAILS, device.Wait(Saves.LoadDataAfterBinding()).LogicCode);
        device.Platform.Faults.FailWrites = false;
        Assert.Equal(LogicCode.DATA_CONFLICTED, device.Wait(Saves.PrepareSaveChoice()));
    }

    [Fact]
    public void Offline_start_without_local_files_lets_the_player_choose_a_save_later()
    {
        PlayOnDeviceOne();
        Array.ForEach(Directory.GetFiles(Path.Combine(folder, "one"), "player_*"), File.Delete);
        using (var device = Start("one", haveInternet: false))
        {
            Assert.Equal(0, Gold);
            Gold = 1;
            device.RunWithSaving(SecondsToCloudSave);
        }

        using (Start("one", LogicCode.DATA_CONFLICTED))
        {
            Assert.Equal((1, 7), (Gold, GoldOf(Saves.MoneyCollection.SnapshotFromFirestore)));
        }
    }

    [Fact]
    public void Damaged_collection_is_restored_from_the_cloud()
    {
        PlayOnDeviceOne();
        foreach (var file in Directory.GetFiles(Path.Combine(folder, "one"), "player_moneys*"))
        {
            File.WriteAllText(file, "rubbish");
        }

        using (Start("one"))
        {
            Assert.Equal(7, Gold);
        }
    }

    [Fact]
    public void Unreadable_cloud_document_is_kept_and_the_other_collections_are_loaded()
    {
        PlayOnDeviceOne();
        using var other = new OtherDevice(Path.Combine(folder, "cloud"), playerIdOnDeviceOne);
        other.WriteUnreadable("player_moneys", "1.0.0");
        var unreadableContent = other.FindContent("player_moneys");

        // This device has good data, but the cloud may hold newer things too.
        using (var device = Start("one", LogicCode.DATA_CONFLICTED))
        {
            Assert.True(Saves.IsCloudUnreadable);
            device.Game.Interface.Add(new SelectDataElement(isLocal: false, static _ => { }));
            Assert.Single(device.Labels(), static label => label.Text == "?");
            Assert.Equal(LogicCode.FAILED, device.Wait(Saves.SelectSnapshotAndSave(selectLocal: false, needReload: true)).LogicCode);
        }

        Array.ForEach(Directory.GetFiles(Path.Combine(folder, "one"), "player_*"), File.Delete);
        for (var start = 0; start < 2; start++)
        {
            using var device = Start("one");
            Assert.Equal((start, true), (Gold, HasPlayedStory));
            Gold++;
            device.RunWithSaving(2 * SecondsToCloudSave);
            Assert.False(Saves.IsConflicted);
        }

        Assert.Equal(unreadableContent, other.FindContent("player_moneys"));
    }

    [Fact]
    public void Cloud_save_of_a_newer_game_version_requires_an_update()
    {
        PlayOnDeviceOne();
        using var other = new OtherDevice(Path.Combine(folder, "cloud"), playerIdOnDeviceOne);
        other.WriteUnreadable("player_moneys", "1.10.0");
        var newerContent = other.FindContent("player_moneys");
        using (var device = Start("one"))
        {
            Gold = 8;
            device.RunWithSaving(SecondsToCloudSave);
            Assert.True(Saves.IsConflicted);
            Assert.Equal(LogicCode.ACCOUNT_NEEDS_NEWER_GAME, device.Wait(Saves.PrepareSaveChoice()));
        }

        Array.ForEach(Directory.GetFiles(Path.Combine(folder, "one"), "player_*"), File.Delete);
        using (Start("one", LogicCode.ACCOUNT_NEEDS_NEWER_GAME))
        {
        }

        Assert.Equal(newerContent, other.FindContent("player_moneys"));
    }

    [Theory]
    [InlineData("1.10.0", LogicCode.ACCOUNT_NEEDS_NEWER_GAME)]
    [InlineData("1.0.0", LogicCode.SUCCESS)]
    public void Local_save_of_a_newer_game_version_stays_untouched_and_requires_an_update(string version, int code)
    {
        using (Start("one"))
        {
            Gold = 7;
        }

        byte[] profile = [], newerMoneys = """{"moneys":"lots"}"""u8.ToArray();
        using (var storage = new Storage(Path.Combine(folder, "one")))
        {
            profile = storage.Read("player_auth", Encoding.UTF8.GetString)!.Replace("1.0.0", version).Select(static c => (byte)c).ToArray();
            _ = storage.Write(new Dictionary<string, byte[]?> { ["player_auth"] = profile, ["player_moneys"] = newerMoneys });
        }

        for (var start = 0; start < 2; start++)
        {
            using var device = Start("one", code);
            device.RunWithSaving(4);
            Gold = 1;
            Saves.ForceSaveAll(ignoreIsCheating: true);
        }

        using var storageAfter = new Storage(Path.Combine(folder, "one"));
        Assert.Equal(code != LogicCode.SUCCESS, profile.SequenceEqual(storageAfter.Read("player_auth", static content => content)!));
        Assert.Equal(
            code != LogicCode.SUCCESS, newerMoneys.SequenceEqual(storageAfter.Read("player_moneys", static content => content) ?? []));
    }

    [Fact]
    public void Changes_before_a_kill_are_uploaded_after_the_next_start()
    {
        PlayOnDeviceOne();
        using (var device = Start("one"))
        {
            Gold = 9;
            device.RunWithSaving(4);
            CopyAfterCrash("one", "killed");
        }

        using (var device = Start("killed"))
        {
            device.RunWithSaving(SecondsToCloudSave);
            Assert.Equal(9, GoldInCloud(device));
        }
    }

    // The player may delete the cloud's file, or it may be damaged. Other devices must never find half of the progress.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Cloud_that_is_emptied_during_play_gets_all_collections_again(bool isSavedAtOnce)
    {
        PlayOnDeviceOne();
        using var device = Start("one");
        device.RunWithSaving(SecondsToCloudSave);
        Directory.Delete(Path.Combine(folder, "cloud"), recursive: true);
        Gold = 8;
        if (isSavedAtOnce)
        {
            // As after a purchase, when the game uploads without checking the cloud first.
            device.Wait(Saves.ForceSaveAll(true));
        }

        device.RunWithSaving(SecondsToCloudSave);
        Assert.Equal(8, GoldInCloud(device));
        var tutorialDocument = Firebase.GetDocument("player_tutorials", Firebase.GetPlayerId());
        Assert.Equal(CloudAnswer.Found, device.Wait(tutorialDocument.Get()).Answer);
        Assert.False(Saves.IsConflicted);
    }

    [Fact]
    public void Deleted_account_stays_deleted_on_the_device_and_in_the_cloud()
    {
        PlayOnDeviceOne();
        using (var device = Start("one"))
        {
            device.Now = device.Now.AddHours(1);
            var deletedPlayerId = Firebase.GetPlayerId();
            device.Platform.Faults.FailWrites = true;
            Assert.NotEqual(LogicCode.SUCCESS, device.Wait(Saves.DeletePlayerAsync()).LogicCode);
            device.Platform.Faults.FailWrites = false;
            Gold = 8;
            device.RunWithSaving(SecondsToCloudSave);
            Assert.Equal(8, GoldInCloud(device));

            Assert.Equal(LogicCode.SUCCESS, device.Wait(Saves.DeletePlayerAsync()).LogicCode);
            Gold = 9;
            device.RunWithSaving(SecondsToCloudSave);
            Saves.ForceSaveAll(true);
            Assert.Equal(CloudAnswer.Absent, device.Wait(Firebase.GetDocument("player_moneys", deletedPlayerId).Get()).Answer);
        }

        using (Start("one"))
        {
            Assert.Equal(0, Gold);
        }
    }

    private static int GoldOf(PlayerMoneyCollection? moneys) => moneys?.GetMoney(MoneyType.gold).GetValueInInteger() ?? 0;

    private static int GoldInCloud(TestHost device) => GoldOf(SavedFields.Read<PlayerMoneyCollection>(
        device.Wait(Firebase.GetDocument("player_moneys", Firebase.GetPlayerId()).Get()).Document));

    private static int BindAccount(TestHost device)
    {
        Assert.Equal(LogicCode.SUCCESS, device.Wait(Singleton.Of<LoginService>().Login(AuthMethod.BINDING_GOOGLE)).LogicCode);
        return device.Wait(Saves.LoadDataAfterBinding()).LogicCode;
    }

    // Plays on device "one" with a bound account, until the player has 7 gold there and in the cloud.
    private void PlayOnDeviceOne()
    {
        using var device = Start("one");
        BindAccount(device);
        Gold = 7;
        PlayerService.TutorialService.SetPlayStoryGame();

        // On a busy machine the cloud may answer too late for the first upload.
        for (var round = 0; round < 5 && GoldInCloud(device) != 7; round++)
        {
            device.RunWithSaving(SecondsToCloudSave);
        }

        Assert.Equal(7, GoldInCloud(device));
        playerIdOnDeviceOne = Firebase.GetPlayerId();
    }

    private TestHost Start(
        string name, int expectedCode = LogicCode.SUCCESS, Action<Faults>? setFaults = null, bool haveInternet = true, int days = 0)
    {
        var device = new TestHost(folder, name, new DateTime(2026, 5, 4, 12, 0, 0, DateTimeKind.Utc).AddDays(days));
        device.Platform.AccountChooser = new ScriptedChooser("Rose", "rose@home");
        device.Wait(Firebase.Initialize(haveInternet));
        if (Firebase.GetPlayerId().Length == 0)
        {
            device.Wait(Singleton.Of<LoginService>().Login(AuthMethod.LOGIN_GUEST, haveInternet));
        }

        setFaults?.Invoke(device.Platform.Faults);
        var actualCode = device.Wait(Saves.LoadDataAfterFinishLogin(haveInternet)).LogicCode;
        if (actualCode != expectedCode)
        {
            device.Dispose();
        }

        Assert.Equal(expectedCode, actualCode);
        Saves.IsStart = expectedCode == LogicCode.SUCCESS;
        return device;
    }

    // Copies the files as they are now, as a killed game leaves them.
    private void CopyAfterCrash(string name, string copyName)
    {
        Directory.CreateDirectory(Path.Combine(folder, copyName));
        foreach (var file in Directory.GetFiles(Path.Combine(folder, name)))
        {
            File.Copy(file, Path.Combine(folder, copyName, Path.GetFileName(file)));
        }
    }

    private sealed class FaultyCollection : BasePlayerComponent
    {
        protected override void Describe(SavedFields fields) => throw new InvalidOperationException("This collection cannot be saved.");
    }
}
