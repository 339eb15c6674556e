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
    private const int CloudSave = 61;

    private readonly TempFolder folder = new();
    private string playerOnOne = "";

    private static PlayerSaveLoadService Saves => Singleton.Of<PlayerSaveLoadService>();

    private static FirebaseService Firebase => Singleton.Of<FirebaseService>();

    private static int Gold
    {
        get => GoldOf(Saves.MoneyCollection.SnapshotFromDevice);
        set => PlayerService.MoneyService.SetMoney(MoneyType.gold, new BigNumber(UnitType.normal, value));
    }

    private static bool HasStory => PlayerService.TutorialService.IsPlayStoryGame();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void What_was_earned_and_paid_is_there_after_a_kill_together_with_what_it_bought()
    {
        using (var device = Start("one"))
        {
            Gold = 500;
            device.Pass(2);
            PlayerService.MoneyService.SubMoney(MoneyType.gold, new BigNumber(UnitType.normal, 200), SpendSource.none, "");
            PlayerService.TutorialService.SetPlayStoryGame();
            device.Pass(1);
            Kill("one", "early");
            device.Pass(2);
            Kill("one", "late");
        }

        using (Start("early"))
        {
            Assert.Equal((500, false), (Gold, HasStory));
        }

        using (Start("late"))
        {
            Assert.Equal((300, true), (Gold, HasStory));
        }
    }

    [Fact]
    public void A_clock_set_back_a_full_disk_and_a_faulty_feature_stop_nobody_from_saving()
    {
        using (var device = Start("one"))
        {
            device.Now = device.Now.AddYears(-1);
            new SaveLoadService<Faulty>("faulty").SaveData(new Faulty());
            var obstacle = Directory.CreateDirectory(Path.Combine(folder, "one", "player_moneys.save.group"));
            Gold = 5;
            device.Pass(4);
            obstacle.Delete();
            device.Pass(4);
            Kill("one", "killed");
        }

        using (Start("killed"))
        {
            Assert.Equal(5, Gold);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_second_device_asks_which_copy_to_keep_and_the_answer_holds(bool local)
    {
        var gold = local ? 100 : 7;
        using (var device = Start("one"))
        {
            Assert.Equal(LogicCode.SUCCESS, Bind(device));
            Gold = 7;
            PlayerService.TutorialService.SetPlayStoryGame();
            device.Pass(CloudSave);
        }

        using (var device = Start("two"))
        {
            Gold = 100;
            Assert.Equal(LogicCode.DATA_CONFLICTED, Bind(device));
            Gold = 101;
            Gold = 100;
            Saves.ForceSaveAll(ignoreIsCheating: true);
            device.Pass(CloudSave);
        }

        // A player who has not chosen is asked again at the next start.
        using (var device = Start("two", LogicCode.DATA_CONFLICTED))
        {
            Assert.Equal(7, GoldOf(Saves.MoneyCollection.SnapshotFromFirestore));
            Assert.Equal((100, false), (Gold, HasStory));
            var heard = new List<int>();
            WorldMessenger.Sub<SelectSnapshotFinish>(() => heard.Add(Gold));

            device.Platform.Faults.FailWrites = true;
            Assert.NotEqual(LogicCode.SUCCESS, device.Wait(Saves.SelectSnapshotAndSave(local, true)).LogicCode);
            device.Platform.Faults.FailWrites = false;
            Assert.Equal(LogicCode.SUCCESS, device.Wait(Saves.SelectSnapshotAndSave(local, true)).LogicCode);
            Assert.NotEqual(LogicCode.SUCCESS, device.Wait(Saves.SelectSnapshotAndSave(!local, true)).LogicCode);

            Assert.Equal([gold], heard);
            Assert.Equal(!local, HasStory);
        }

        using (Start("two"))
        {
            Assert.Equal((gold, !local), (Gold, HasStory));
        }

        using (Start("one", LogicCode.DATA_CONFLICTED))
        {
            Assert.Equal(gold, GoldOf(Saves.MoneyCollection.SnapshotFromFirestore));
        }
    }

    [Fact]
    public void A_cloud_that_does_not_answer_is_never_taken_for_an_empty_one()
    {
        PlayOnOne();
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
            device.Platform.Faults.DeadAfter = 3;
            Assert.Equal(LogicCode.CLOUD_FAILS, device.Wait(Saves.LoadDataAfterBinding()).LogicCode);
            device.Platform.Faults.DeadAfter = null;
            device.Pass(CloudSave);
        }

        using (Start("two", LogicCode.DATA_CONFLICTED))
        {
            Assert.Equal(7, GoldOf(Saves.MoneyCollection.SnapshotFromFirestore));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_cloud_that_fails_or_sleeps_keeps_nobody_from_playing(bool fails)
    {
        PlayOnOne();
        using var device = Start("one", trouble: faults =>
        {
            faults.FailReads = fails;
            faults.Delay = fails ? default : TimeSpan.FromSeconds(3);
        });
        Assert.Equal(7, Gold);
        Gold = 8;
        PlayerService.RouletteService.CheatNewDay();
        device.Platform.Faults.FailReads = false;
        device.Platform.Faults.Delay = default;
        device.Pass(CloudSave);
        Assert.Equal(8, GoldInCloud(device));

        // A collection that was created in the meantime is saved as well.
        var wheel = Firebase.GetDocument("player_roulette", Firebase.GetPlayerId());
        Assert.Equal(CloudAnswer.Found, device.Wait(wheel.Get()).Answer);
    }

    [Fact]
    public void After_a_start_without_the_cloud_nothing_is_written_over_another_devices_progress()
    {
        PlayOnOne();
        using (var device = Start("two"))
        {
            Assert.Equal(LogicCode.DATA_CONFLICTED, Bind(device));
            device.Wait(Saves.SelectSnapshotAndSave(selectLocal: false, needReload: true));
            Gold = 50;
            device.Pass(CloudSave);
        }

        using (var device = Start("one", haveInternet: false))
        {
            Gold = 8;
            device.Pass(CloudSave);
            Saves.ForceSaveAll(true);
        }

        using (Start("one", LogicCode.DATA_CONFLICTED))
        {
            Assert.Equal((8, 50), (Gold, GoldOf(Saves.MoneyCollection.SnapshotFromFirestore)));
        }
    }

    [Fact]
    public void A_cloud_that_takes_nothing_for_an_hour_asks_nobody_who_is_alone()
    {
        PlayOnOne();
        using (var device = Start("one", trouble: static faults => faults.FailWrites = true))
        {
            Gold = 8;
            device.PassHour(Saves);
            Assert.Equal((false, true), (Saves.IsConflicted, Saves.IsCloudFailing));
        }

        using (var device = Start("one"))
        {
            Assert.True(Saves.IsCloudFailing);
            device.Pass(CloudSave);
            Assert.Equal(8, GoldInCloud(device));
            Assert.False(Saves.IsCloudFailing);
        }
    }

    [Theory]
    [InlineData(null)]
    [InlineData(0)]
    [InlineData(1)]
    public void Who_plays_on_one_computer_after_the_other_is_told_which_side_is_newer(int? hoursAlone)
    {
        PlayOnOne();
        using (var device = Start("two"))
        {
            Assert.Equal(LogicCode.DATA_CONFLICTED, Bind(device));
            Assert.False(Saves.IsCloudNewer);
            device.Wait(Saves.SelectSnapshotAndSave(selectLocal: false, needReload: true));
            Gold = 50;
            device.Pass(CloudSave);

            // Only the last stamp of each device is kept, however often it has saved.
            Assert.Equal(2, Saves.AuthCollection.SnapshotFromDevice!.DeviceStamps.Count);
        }

        if (hoursAlone is { } hours)
        {
            // Even a few seconds without the cloud count as progress, as they are enough to take rest pay and gifts.
            using var device = Start("one", haveInternet: false);
            device.Platform.Faults.Offline = true;
            device.Pass(4);
            for (; hours > 0; hours--)
            {
                device.PassHour(Saves);
            }
        }

        using (var device = Start("one", LogicCode.DATA_CONFLICTED))
        {
            Assert.Equal(hoursAlone is null, Saves.IsCloudNewer);
            device.Wait(Saves.SelectSnapshotAndSave(selectLocal: true, needReload: true));
        }

        using (Start("two", LogicCode.DATA_CONFLICTED))
        {
            Assert.False(Saves.IsCloudNewer);
        }
    }

    [Fact]
    public void Each_side_tells_when_it_was_played_last()
    {
        PlayOnOne();
        using (var device = Start("two", days: 2))
        {
            Assert.Equal(LogicCode.DATA_CONFLICTED, Bind(device));
            device.Wait(Saves.SelectSnapshotAndSave(selectLocal: false, needReload: true));
            Gold = 50;
            device.Pass(CloudSave);
        }

        using (var device = Start("one", LogicCode.DATA_CONFLICTED, days: 5))
        {
            device.Pass(4);
            foreach (var (isLocal, days) in new[] { (true, 0), (false, 2) })
            {
                var side = device.Game.Interface.Add(new SelectDataElement(isLocal, static _ => { }));
                var played = $"{device.Now.AddDays(days - 5).ToLocalTime():d}\n";
                Assert.Contains(device.Texts(), label => label.Text.StartsWith(played, StringComparison.Ordinal));
                side.Destroy();
            }
        }
    }

    [Fact]
    public void No_feature_sees_the_chosen_side_before_it_was_told_of_it()
    {
        PlayOnOne();
        using var device = Start("two");
        Gold = 100;
        Assert.Equal(LogicCode.DATA_CONFLICTED, Bind(device));
        var told = 0;
        WorldMessenger.Sub<SelectSnapshotFinish>(() => told++);
        var choice = Saves.SelectSnapshotAndSave(selectLocal: false, needReload: true);
        device.Wait(static () => Gold == 7);
        Assert.Equal(1, told);
        device.Wait(choice);
    }

    [Fact]
    public void What_the_cloud_refused_follows_as_soon_as_it_takes_something()
    {
        PlayOnOne();
        using var device = Start("one");
        device.Pass(CloudSave);
        Gold = 8;
        device.Platform.Faults.FailWrites = true;
        device.Pass(CloudSave);
        device.Platform.Faults.FailWrites = false;
        device.Pass(2 * CloudSave);
        Assert.Equal(8, GoldInCloud(device));
    }

    [Fact]
    public void Nobody_has_to_choose_while_the_cloud_cannot_keep_the_answer()
    {
        PlayOnOne();
        using var device = Start("two");
        device.Wait(Singleton.Of<LoginService>().Login(AuthMethod.BINDING_GOOGLE));
        device.Platform.Faults.FailWrites = true;
        Assert.Equal(LogicCode.CLOUD_FAILS, device.Wait(Saves.LoadDataAfterBinding()).LogicCode);
        device.Platform.Faults.FailWrites = false;
        Assert.Equal(LogicCode.DATA_CONFLICTED, device.Wait(Saves.PrepareChoice()));
    }

    [Fact]
    public void Who_lost_everything_without_a_network_plays_and_chooses_later()
    {
        PlayOnOne();
        Array.ForEach(Directory.GetFiles(Path.Combine(folder, "one"), "player_*"), File.Delete);
        using (var device = Start("one", haveInternet: false))
        {
            Assert.Equal(0, Gold);
            Gold = 1;
            device.Pass(CloudSave);
        }

        using (Start("one", LogicCode.DATA_CONFLICTED))
        {
            Assert.Equal((1, 7), (Gold, GoldOf(Saves.MoneyCollection.SnapshotFromFirestore)));
        }
    }

    [Fact]
    public void What_the_device_lost_comes_back_from_the_cloud()
    {
        PlayOnOne();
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
    public void What_nobody_can_read_in_the_cloud_stays_there_and_a_new_device_gets_the_rest()
    {
        PlayOnOne();
        using var other = new OtherMachine(Path.Combine(folder, "cloud"), playerOnOne);
        other.WriteUnreadable("player_moneys", "1.0.0");
        var unreadable = other.Find("player_moneys");

        // This device has good data, but the cloud may hold newer things too.
        using (var device = Start("one", LogicCode.DATA_CONFLICTED))
        {
            Assert.True(Saves.IsCloudUnreadable);
            device.Game.Interface.Add(new SelectDataElement(isLocal: false, static _ => { }));
            Assert.Single(device.Texts(), static label => label.Text == "?");
            Assert.Equal(LogicCode.FAILED, device.Wait(Saves.SelectSnapshotAndSave(selectLocal: false, needReload: true)).LogicCode);
        }

        Array.ForEach(Directory.GetFiles(Path.Combine(folder, "one"), "player_*"), File.Delete);
        for (var start = 0; start < 2; start++)
        {
            using var device = Start("one");
            Assert.Equal((start, true), (Gold, HasStory));
            Gold++;
            device.Pass(2 * CloudSave);
            Assert.False(Saves.IsConflicted);
        }

        Assert.Equal(unreadable, other.Find("player_moneys"));
    }

    [Fact]
    public void An_account_on_which_a_later_game_played_waits_for_the_later_game()
    {
        PlayOnOne();
        using var other = new OtherMachine(Path.Combine(folder, "cloud"), playerOnOne);
        other.WriteUnreadable("player_moneys", "1.10.0");
        var later = other.Find("player_moneys");
        using (var device = Start("one"))
        {
            Gold = 8;
            device.Pass(CloudSave);
            Assert.True(Saves.IsConflicted);
            Assert.Equal(LogicCode.ACCOUNT_NEEDS_NEWER_GAME, device.Wait(Saves.PrepareChoice()));
        }

        Array.ForEach(Directory.GetFiles(Path.Combine(folder, "one"), "player_*"), File.Delete);
        using (Start("one", LogicCode.ACCOUNT_NEEDS_NEWER_GAME))
        {
        }

        Assert.Equal(later, other.Find("player_moneys"));
    }

    [Theory]
    [InlineData("1.10.0", LogicCode.ACCOUNT_NEEDS_NEWER_GAME)]
    [InlineData("1.0.0", LogicCode.SUCCESS)]
    public void What_only_a_later_game_can_read_waits_for_it_on_this_device_too(string version, int code)
    {
        using (Start("one"))
        {
            Gold = 7;
        }

        byte[] profile = [], later = """{"moneys":"lots"}"""u8.ToArray();
        using (var storage = new Storage(Path.Combine(folder, "one")))
        {
            profile = storage.Read("player_auth", Encoding.UTF8.GetString)!.Replace("1.0.0", version).Select(static c => (byte)c).ToArray();
            _ = storage.Write(new Dictionary<string, byte[]?> { ["player_auth"] = profile, ["player_moneys"] = later });
        }

        for (var start = 0; start < 2; start++)
        {
            using var device = Start("one", code);
            device.Pass(4);
            Gold = 1;
            Saves.ForceSaveAll(ignoreIsCheating: true);
        }

        using var left = new Storage(Path.Combine(folder, "one"));
        Assert.Equal(code != LogicCode.SUCCESS, profile.SequenceEqual(left.Read("player_auth", static content => content)!));
        Assert.Equal(code != LogicCode.SUCCESS, later.SequenceEqual(left.Read("player_moneys", static content => content) ?? []));
    }

    [Fact]
    public void What_missed_the_cloud_follows_after_the_next_start()
    {
        PlayOnOne();
        using (var device = Start("one"))
        {
            Gold = 9;
            device.Pass(4);
            Kill("one", "killed");
        }

        using (var device = Start("killed"))
        {
            device.Pass(CloudSave);
            Assert.Equal(9, GoldInCloud(device));
        }
    }

    // The player may delete the cloud's file, or it may be damaged. Other devices must never find half of the progress.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_cloud_that_is_emptied_while_somebody_plays_gets_all_of_them_again(bool isSavedAtOnce)
    {
        PlayOnOne();
        using var device = Start("one");
        device.Pass(CloudSave);
        Directory.Delete(Path.Combine(folder, "cloud"), recursive: true);
        Gold = 8;
        if (isSavedAtOnce)
        {
            // As after a purchase, when the game saves without looking at the cloud first.
            device.Wait(Saves.ForceSaveAll(true));
        }

        device.Pass(CloudSave);
        Assert.Equal(8, GoldInCloud(device));
        var story = Firebase.GetDocument("player_tutorials", Firebase.GetPlayerId());
        Assert.Equal(CloudAnswer.Found, device.Wait(story.Get()).Answer);
        Assert.False(Saves.IsConflicted);
    }

    [Fact]
    public void A_deleted_account_stays_deleted_here_and_elsewhere()
    {
        PlayOnOne();
        using (var device = Start("one"))
        {
            device.Now = device.Now.AddHours(1);
            var player = Firebase.GetPlayerId();
            device.Platform.Faults.FailWrites = true;
            Assert.NotEqual(LogicCode.SUCCESS, device.Wait(Saves.DeletePlayerAsync()).LogicCode);
            device.Platform.Faults.FailWrites = false;
            Gold = 8;
            device.Pass(CloudSave);
            Assert.Equal(8, GoldInCloud(device));

            Assert.Equal(LogicCode.SUCCESS, device.Wait(Saves.DeletePlayerAsync()).LogicCode);
            Gold = 9;
            device.Pass(CloudSave);
            Saves.ForceSaveAll(true);
            Assert.Equal(CloudAnswer.Absent, device.Wait(Firebase.GetDocument("player_moneys", player).Get()).Answer);
        }

        using (Start("one"))
        {
            Assert.Equal(0, Gold);
        }
    }

    private static int GoldOf(PlayerMoneyCollection? moneys) => moneys?.GetMoney(MoneyType.gold).GetValueInInteger() ?? 0;

    private static int GoldInCloud(Stage device) => GoldOf(SavedFields.Read<PlayerMoneyCollection>(
        device.Wait(Firebase.GetDocument("player_moneys", Firebase.GetPlayerId()).Get()).Document));

    private static int Bind(Stage device)
    {
        Assert.Equal(LogicCode.SUCCESS, device.Wait(Singleton.Of<LoginService>().Login(AuthMethod.BINDING_GOOGLE)).LogicCode);
        return device.Wait(Saves.LoadDataAfterBinding()).LogicCode;
    }

    // Plays on device "one" with a bound account, until the player has 7 gold there and in the cloud.
    private void PlayOnOne()
    {
        using var device = Start("one");
        Bind(device);
        Gold = 7;
        PlayerService.TutorialService.SetPlayStoryGame();

        // On a busy machine the cloud may answer too late for the first round.
        for (var round = 0; round < 5 && GoldInCloud(device) != 7; round++)
        {
            device.Pass(CloudSave);
        }

        Assert.Equal(7, GoldInCloud(device));
        playerOnOne = Firebase.GetPlayerId();
    }

    private Stage Start(
        string name, int code = LogicCode.SUCCESS, Action<Faults>? trouble = null, bool haveInternet = true, int days = 0)
    {
        var device = new Stage(folder, name, new DateTime(2026, 5, 4, 12, 0, 0, DateTimeKind.Utc).AddDays(days));
        device.Platform.AccountChooser = new ScriptedChooser("Rose", "rose@home");
        device.Wait(Firebase.Initialize(haveInternet));
        if (Firebase.GetPlayerId().Length == 0)
        {
            device.Wait(Singleton.Of<LoginService>().Login(AuthMethod.LOGIN_GUEST, haveInternet));
        }

        trouble?.Invoke(device.Platform.Faults);
        var answer = device.Wait(Saves.LoadDataAfterFinishLogin(haveInternet)).LogicCode;
        if (answer != code)
        {
            device.Dispose();
        }

        Assert.Equal(code, answer);
        Saves.IsStart = code == LogicCode.SUCCESS;
        return device;
    }

    // Copies the files as they are now, as a killed game leaves them.
    private void Kill(string name, string copy)
    {
        Directory.CreateDirectory(Path.Combine(folder, copy));
        foreach (var file in Directory.GetFiles(Path.Combine(folder, name)))
        {
            File.Copy(file, Path.Combine(folder, copy, Path.GetFileName(file)));
        }
    }

    private sealed class Faulty : BasePlayerComponent
    {
        protected override void Describe(SavedFields fields) => throw new InvalidOperationException("It has no words.");
    }
}
