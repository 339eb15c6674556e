using Authentication;
using FirebaseBackend;
using Login;

namespace Game.Tests.Player;

/// <summary>
/// Plays random sequences of faults of the disk, the clock and the network, while another device plays, too. No progress
/// may be lost.
/// </summary>
public sealed class RandomFaultsTests : IDisposable
{
    private readonly TempFolder folder = new();
    private readonly List<string> history = [];
    private Random random = new();
    private TestHost? device;
    private OtherDevice? other;
    private string currentFolder = "";
    private int copyCount;
    private int lastItemNumber;
    private int[] itemsInCloud = [];
    private bool mayLoseProgress;

    private static PlayerSaveLoadService Saves => Singleton.Of<PlayerSaveLoadService>();

    public void Dispose()
    {
        other?.Dispose();
        device?.Dispose();
        folder.Dispose();
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Random_faults_lose_no_progress_unless_the_player_chose_so(int seed)
    {
        random = new Random(seed);
        StartGame("one");
        var startTime = device!.Now;
        StartTimedFeatures();
        Earn();
        Assert.Equal(LogicCode.SUCCESS, Wait(Singleton.Of<LoginService>().Login(AuthMethod.BINDING_GOOGLE)).LogicCode);
        Assert.Equal(LogicCode.SUCCESS, Wait(Saves.LoadDataAfterBinding()).LogicCode);
        other = new OtherDevice(Path.Combine(folder, "cloud"), Singleton.Of<FirebaseService>().GetPlayerId());
        try
        {
            for (var step = 0; step < 25; step++)
            {
                DoRandomStep();
                CheckProgress();
            }

            device.Now = startTime.AddDays(2);
            device.RunSeconds(2);
            CheckTimedFeatures();
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            throw new InvalidOperationException($"After {string.Join(", ", history)}: {error.Message}", error);
        }
    }

    public static TheoryData<int> Seeds()
    {
        var seedCount = int.TryParse(Environment.GetEnvironmentVariable("HISTORIES"), out var number) ? number : 12;
        return [.. Enumerable.Range(1, seedCount)];
    }

    private void DoRandomStep()
    {
        (string Name, Action Do)[] steps =
        [
            ("earn", Earn), ("earn", Earn),
            ("play a minute", () => RunSeconds(61)),
            ("play a moment", () => RunSeconds(4)),
            ("sleep while the other device plays", SleepWhileOtherDevicePlays),
            ("sleep while the other device plays", SleepWhileOtherDevicePlays),
            ("close and open", () => RestartGame(currentFolder)),
            ("be killed", () => RestartGame(CopyFolder(), isKilled: true)),
            ("go back to an old folder", OpenOldFolder),
            ("lose a file", LoseFile),
            ("choose a save", ChooseIfConflicted), ("choose a save", ChooseIfConflicted),
            ("lose the network", () => device!.Platform.Faults.Offline = !device.Platform.Faults.Offline),
            ("have the cloud reject writes", () => device!.Platform.Faults.FailWrites = !device.Platform.Faults.FailWrites),
            ("have the cloud reject writes for an hour", RejectWritesForAnHour),
            ("lose the connection after some requests", () =>
                device!.Platform.Faults.RequestsBeforeFailure =
                    device.Platform.Faults.RequestsBeforeFailure is null ? random.Next(5) : null),
            ("set the clock", SetClock),
            ("fill the disk", FillDisk),
        ];
        var (step, work) = steps[random.Next(steps.Length)];
        history.Add(step);
        work();
    }

    private static void StartTimedFeatures()
    {
        PlayerService.QuestService.CheatMainQuest(60);
        PlayerService.DiaryService.FirstInitEvent();
        PlayerService.BattlePassService.OnEnterBattlePassCalculate();
        PlayerService.BattlePassService.CheatLevelBp(7);
        PlayerService.BattlePassService.OnPurchaseBattlePassPremiumPack("battle_pass");
        PlayerService.MembershipService.OnPurchaseMembershipPack();
    }

    private static void CheckTimedFeatures()
    {
        var battlePass = PlayerService.BattlePassService;
        Assert.Equal((7, true, 2), (battlePass.GetLevel(), battlePass.IsUnlockPremium(), PlayerService.DiaryService.GetDayIndex()));
        Assert.Equal(28, PlayerService.MembershipService.GetTimeRemain().TotalDays, 0.1);
    }

    private void SetClock()
    {
        device!.Now = device.Now.AddDays(random.Next(-400, 400));
        device.RunSeconds(2);
        PlayerService.DiaryService.FirstInitEvent();
        PlayerService.BattlePassService.OnEnterBattlePassCalculate();
    }

    private void CheckProgress()
    {
        Progress.CheckConsistent();
        var cloudItems = other!.ItemsInCloud;
        if (!mayLoseProgress)
        {
            Assert.Equal([], itemsInCloud.Except(cloudItems));
        }

        mayLoseProgress = false;
        itemsInCloud = cloudItems;
    }

    private void Earn() => Progress.Earn(++lastItemNumber);

    private void RunSeconds(int seconds) => device!.RunWithSaving(seconds);

    private void RejectWritesForAnHour()
    {
        var isConflicted = Saves.IsConflicted;
        device!.Platform.Faults.FailWrites = true;
        Earn();
        device.RunHourWithSaving(Saves);
        device.Platform.Faults.FailWrites = false;

        // A player with only one device and all files must never be asked to choose between two saves.
        Assert.True(isConflicted || !Saves.IsConflicted || history.Contains("lose a file") ||
            other!.ItemsInCloud.Except(Progress.ItemsOnDevice).Any());
    }

    private void SleepWhileOtherDevicePlays()
    {
        other!.Play(++lastItemNumber);
        itemsInCloud = other.ItemsInCloud;
        device!.Sleep(TimeSpan.FromHours(1));
        if (random.Next(2) == 0)
        {
            history.Add("and close at once");
            RestartGame(currentFolder);
        }
    }

    private void ChooseIfConflicted()
    {
        if (!Saves.IsConflicted || Wait(Saves.PrepareSaveChoice()) != LogicCode.DATA_CONFLICTED)
        {
            return;
        }

        Assert.Equal(other!.ItemsInCloud, Progress.ItemsShownFromCloud);
        if (random.Next(3) == 0)
        {
            history.Add("after another change in the cloud");
            other.Play(++lastItemNumber);
            itemsInCloud = other.ItemsInCloud;
        }

        ChooseSave();
    }

    private void ChooseSave()
    {
        for (var keepsDevice = random.Next(2) == 0; ;)
        {
            var shownCloudItems = Progress.ItemsShownFromCloud;
            var deviceItems = Progress.ItemsOnDevice;
            var cloudItems = other!.ItemsInCloud;
            var code = Wait(Saves.SelectSnapshotAndSave(keepsDevice, needReload: true)).LogicCode;
            if (code != LogicCode.DATA_CONFLICTED)
            {
                if (code == LogicCode.SUCCESS)
                {
                    history.Add(keepsDevice ? "choosing this device" : "choosing the cloud");
                    Assert.Equal(cloudItems, shownCloudItems);
                    Assert.Equal(keepsDevice ? deviceItems : cloudItems, Progress.ItemsOnDevice);
                    mayLoseProgress = keepsDevice;
                }

                return;
            }

            Assert.Equal(cloudItems, Progress.ItemsShownFromCloud);
        }
    }

    private void FillDisk()
    {
        // A folder in place of the journal lets every write fail, as on a full disk.
        var journal = Path.Combine(folder, currentFolder, "journal");
        device!.Game.Storage.Flush();
        File.Delete(journal);
        var blockingFolder = Directory.CreateDirectory(journal);
        Earn();
        RunUntilSaving(isFailing: true);
        blockingFolder.Delete();
        RunUntilSaving(isFailing: false);
    }

    private void RunUntilSaving(bool isFailing)
    {
        for (var second = 0; Saves.HasLastDeviceSaveFailed != isFailing; second++)
        {
            Assert.InRange(second, 0, 20);
            RunSeconds(1);

            // The disk needs some real time to answer.
            Thread.Sleep(2);
        }
    }

    private void OpenOldFolder()
    {
        var oldFolder = CopyFolder();
        Earn();
        RunSeconds(61);
        RestartGame(oldFolder);
    }

    private void LoseFile()
    {
        // Simulates a player who has copied the save folder without one of its files.
        device!.Dispose();
        var pattern = random.Next(2) == 0 ? "player_gacha*" : "player_moneys*";
        foreach (var file in Directory.GetFiles(Path.Combine(folder, currentFolder), pattern))
        {
            File.Delete(file);
        }

        StartGame(currentFolder);
    }

    private void RestartGame(string folderName, bool isKilled = false)
    {
        var itemsBefore = Progress.ItemsOnDevice;
        var isSameFolder = folderName == currentFolder;
        device!.Platform.Faults.Offline |= isKilled;
        device.Dispose();
        StartGame(folderName);
        if (isSameFolder && !history[^1].StartsWith("choosing", StringComparison.Ordinal))
        {
            // Lost items can come back from the cloud, so there may be more than before, but none may be missing.
            Assert.Equal([], itemsBefore.Except(Progress.ItemsOnDevice));
        }
    }

    private void StartGame(string folderName)
    {
        currentFolder = folderName;
        device = new TestHost(folder, currentFolder, device?.Now);
        device.Game.Quitting += static () => Saves.ForceSaveAll(ignoreIsCheating: false);
        device.Platform.AccountChooser = new ScriptedChooser("Rose", "rose@home");
        Wait(Singleton.Of<FirebaseService>().Initialize(haveInternet: true));
        if (Singleton.Of<FirebaseService>().GetPlayerId().Length == 0)
        {
            Wait(Singleton.Of<LoginService>().Login(AuthMethod.LOGIN_GUEST, true));
        }

        var code = Wait(Saves.LoadDataAfterFinishLogin(haveInternet: random.Next(4) > 0)).LogicCode;
        if (code == LogicCode.DATA_CONFLICTED)
        {
            ChooseSave();
        }
        else
        {
            Assert.Equal(LogicCode.SUCCESS, code);
        }

        Saves.IsStart = true;
        if (history.Contains("lose a file"))
        {
            // A file that comes back from the cloud can be older than the others, so the count has to be updated.
            Progress.SaveItemCount();
        }
    }

    // Copies the files as they are now, and returns the name of the copy.
    private string CopyFolder()
    {
        device!.Game.Storage.Flush();
        var copyName = $"copy{++copyCount}";
        Directory.CreateDirectory(Path.Combine(folder, copyName));
        foreach (var file in Directory.GetFiles(Path.Combine(folder, currentFolder)))
        {
            File.Copy(file, Path.Combine(folder, copyName, Path.GetFileName(file)));
        }

        return copyName;
    }

    private T Wait<T>(Task<T> work) => device!.Wait(work);

    private void Wait(Task work) => device!.Wait(work);
}
