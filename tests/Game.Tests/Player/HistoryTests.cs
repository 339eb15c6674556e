using Authentication;
using FirebaseBackend;
using Login;

namespace Game.Tests.Player;

/// <summary>
/// Plays random sequences of faults in disks, clocks, the network and other machines: no progress may be lost.
/// </summary>
public sealed class HistoryTests : IDisposable
{
    private readonly TempFolder folder = new();
    private readonly List<string> told = [];
    private Random random = new();
    private Stage? device;
    private OtherMachine? other;
    private string name = "";
    private int copies;
    private int earned;
    private int[] inCloud = [];
    private bool mayLose;

    private static PlayerSaveLoadService Saves => Singleton.Of<PlayerSaveLoadService>();

    public void Dispose()
    {
        other?.Dispose();
        device?.Dispose();
        folder.Dispose();
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Nothing_that_was_earned_is_lost_unless_the_player_chose_so(int seed)
    {
        random = new Random(seed);
        Open("one");
        var start = device!.Now;
        BeginWhatLasts();
        Earn();
        Assert.Equal(LogicCode.SUCCESS, Do(Singleton.Of<LoginService>().Login(AuthMethod.BINDING_GOOGLE)).LogicCode);
        Assert.Equal(LogicCode.SUCCESS, Do(Saves.LoadDataAfterBinding()).LogicCode);
        other = new OtherMachine(Path.Combine(folder, "cloud"), Singleton.Of<FirebaseService>().GetPlayerId());
        try
        {
            for (var step = 0; step < 25; step++)
            {
                Step();
                Check();
            }

            device.Now = start.AddDays(2);
            device.Seconds(2);
            CheckWhatLasts();
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            throw new InvalidOperationException($"After {string.Join(", ", told)}: {error.Message}", error);
        }
    }

    public static TheoryData<int> Seeds()
    {
        var count = int.TryParse(Environment.GetEnvironmentVariable("HISTORIES"), out var wanted) ? wanted : 12;
        return [.. Enumerable.Range(1, count)];
    }

    private void Step()
    {
        (string Name, Action Do)[] steps =
        [
            ("earn", Earn), ("earn", Earn),
            ("play a minute", () => Pass(61)),
            ("play a moment", () => Pass(4)),
            ("sleep while the other plays", Sleep), ("sleep while the other plays", Sleep),
            ("close and open", () => Reopen(name)),
            ("be killed", () => Reopen(Copy(), isKilled: true)),
            ("go back to an old folder", GoBack),
            ("lose a file", LoseFile),
            ("answer the question", Answer), ("answer the question", Answer),
            ("lose the network", () => device!.Platform.Faults.Offline = !device.Platform.Faults.Offline),
            ("have the cloud refuse", () => device!.Platform.Faults.FailWrites = !device.Platform.Faults.FailWrites),
            ("have the cloud refuse for an hour", RefuseForAnHour),
            ("have the line die", () =>
                device!.Platform.Faults.DeadAfter = device.Platform.Faults.DeadAfter is null ? random.Next(5) : null),
            ("set the clock", SetClock),
            ("fill the disk", FillDisk),
        ];
        var (step, work) = steps[random.Next(steps.Length)];
        told.Add(step);
        work();
    }

    private static void BeginWhatLasts()
    {
        PlayerService.QuestService.CheatMainQuest(60);
        PlayerService.DiaryService.FirstInitEvent();
        PlayerService.BattlePassService.OnEnterBattlePassCalculate();
        PlayerService.BattlePassService.CheatLevelBp(7);
        PlayerService.BattlePassService.OnPurchaseBattlePassPremiumPack("battle_pass");
        PlayerService.MembershipService.OnPurchaseMembershipPack();
    }

    private static void CheckWhatLasts()
    {
        var pass = PlayerService.BattlePassService;
        Assert.Equal((7, true, 2), (pass.GetLevel(), pass.IsUnlockPremium(), PlayerService.DiaryService.GetDayIndex()));
        Assert.Equal(28, PlayerService.MembershipService.GetTimeRemain().TotalDays, 0.1);
    }

    private void SetClock()
    {
        device!.Now = device.Now.AddDays(random.Next(-400, 400));
        device.Seconds(2);
        PlayerService.DiaryService.FirstInitEvent();
        PlayerService.BattlePassService.OnEnterBattlePassCalculate();
    }

    private void Check()
    {
        Progress.CheckWhole();
        var now = other!.Earned;
        if (!mayLose)
        {
            Assert.Equal([], inCloud.Except(now));
        }

        mayLose = false;
        inCloud = now;
    }

    private void Earn() => Progress.Earn(++earned);

    private void Pass(int seconds) => device!.Pass(seconds);

    private void RefuseForAnHour()
    {
        var isConflicted = Saves.IsConflicted;
        device!.Platform.Faults.FailWrites = true;
        Earn();
        device.PassHour(Saves);
        device.Platform.Faults.FailWrites = false;

        // A player with only one device and all files must never be asked to choose between two saves.
        Assert.True(isConflicted || !Saves.IsConflicted || told.Contains("lose a file") || other!.Earned.Except(Progress.Here).Any());
    }

    private void Sleep()
    {
        other!.Play(++earned);
        inCloud = other.Earned;
        device!.Sleep(TimeSpan.FromHours(1));
        if (random.Next(2) == 0)
        {
            told.Add("and close at once");
            Reopen(name);
        }
    }

    private void Answer()
    {
        if (!Saves.IsConflicted || Do(Saves.PrepareChoice()) != LogicCode.DATA_CONFLICTED)
        {
            return;
        }

        Assert.Equal(other!.Earned, Progress.Shown);
        if (random.Next(3) == 0)
        {
            told.Add("late");
            other.Play(++earned);
            inCloud = other.Earned;
        }

        Choose();
    }

    private void Choose()
    {
        for (var local = random.Next(2) == 0; ;)
        {
            var shown = Progress.Shown;
            var here = Progress.Here;
            var there = other!.Earned;
            var code = Do(Saves.SelectSnapshotAndSave(local, needReload: true)).LogicCode;
            if (code != LogicCode.DATA_CONFLICTED)
            {
                if (code == LogicCode.SUCCESS)
                {
                    told.Add(local ? "choosing here" : "choosing there");
                    Assert.Equal(there, shown);
                    Assert.Equal(local ? here : there, Progress.Here);
                    mayLose = local;
                }

                return;
            }

            Assert.Equal(there, Progress.Shown);
        }
    }

    private void FillDisk()
    {
        // A folder in place of the journal lets every write fail, as on a full disk.
        var journal = Path.Combine(folder, name, "journal");
        device!.Game.Storage.Flush();
        File.Delete(journal);
        var full = Directory.CreateDirectory(journal);
        Earn();
        PassUntil(isFailing: true);
        full.Delete();
        PassUntil(isFailing: false);
    }

    private void PassUntil(bool isFailing)
    {
        for (var second = 0; Saves.IsFailing != isFailing; second++)
        {
            Assert.InRange(second, 0, 20);
            Pass(1);

            // The disk needs some real time to answer.
            Thread.Sleep(2);
        }
    }

    private void GoBack()
    {
        var old = Copy();
        Earn();
        Pass(61);
        Reopen(old);
    }

    private void LoseFile()
    {
        // As when somebody copies the folder and misses a file.
        device!.Dispose();
        foreach (var file in Directory.GetFiles(Path.Combine(folder, name), random.Next(2) == 0 ? "player_gacha*" : "player_moneys*"))
        {
            File.Delete(file);
        }

        Open(name);
    }

    private void Reopen(string next, bool isKilled = false)
    {
        var before = Progress.Here;
        var isSame = next == name;
        device!.Platform.Faults.Offline |= isKilled;
        device.Dispose();
        Open(next);
        if (isSame && !told[^1].StartsWith("choosing", StringComparison.Ordinal))
        {
            // There may be more than before, as lost progress can come back from the cloud, but nothing may be missing.
            Assert.Equal([], before.Except(Progress.Here));
        }
    }

    private void Open(string next)
    {
        name = next;
        device = new Stage(folder, name, device?.Now);
        device.Game.Quitting += static () => Saves.ForceSaveAll(ignoreIsCheating: false);
        device.Platform.AccountChooser = new ScriptedChooser("Rose", "rose@home");
        Do(Singleton.Of<FirebaseService>().Initialize(haveInternet: true));
        if (Singleton.Of<FirebaseService>().GetPlayerId().Length == 0)
        {
            Do(Singleton.Of<LoginService>().Login(AuthMethod.LOGIN_GUEST, true));
        }

        var code = Do(Saves.LoadDataAfterFinishLogin(haveInternet: random.Next(4) > 0)).LogicCode;
        if (code == LogicCode.DATA_CONFLICTED)
        {
            Choose();
        }
        else
        {
            Assert.Equal(LogicCode.SUCCESS, code);
        }

        Saves.IsStart = true;
        if (told.Contains("lose a file"))
        {
            // A file that comes back from the cloud can be older than the others, so the count has to be updated.
            Progress.Count();
        }
    }

    // Copies the files as they are now, and returns the name of the copy.
    private string Copy()
    {
        device!.Game.Storage.Flush();
        var copy = $"copy{++copies}";
        Directory.CreateDirectory(Path.Combine(folder, copy));
        foreach (var file in Directory.GetFiles(Path.Combine(folder, name)))
        {
            File.Copy(file, Path.Combine(folder, copy, Path.GetFileName(file)));
        }

        return copy;
    }

    private T Do<T>(Task<T> work) => device!.Wait(work);

    private void Do(Task work) => device!.Wait(work);
}
