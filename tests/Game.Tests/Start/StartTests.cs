using System.Text;
using Game.Tests.Player;
using Gameplay;
using Login.Message;
using Platform;
using ScreenNavigator;
using Start;

namespace Game.Tests.Start;

public sealed class StartTests : IDisposable
{
    private readonly TempFolder folder = new();

    public static TheoryData<string> FaultNames => [.. Faults.Keys.Where(static fault => fault != "all requests are slow")];

    private static Dictionary<string, Action<Faults>> Faults { get; } = new()
    {
        ["none"] = static _ => { },
        ["no network"] = static faults => faults.Offline = true,
        ["reads fail"] = static faults => faults.FailReads = true,
        ["writes fail"] = static faults => faults.FailWrites = true,
        ["all requests fail"] = static faults => faults.FailReads = faults.FailWrites = true,
        ["no request ends"] = static faults => faults.Delay = TimeSpan.FromHours(1),
        ["all requests are slow"] = static faults => faults.Delay = TimeSpan.FromSeconds(0.7),
        ["the cloud fails after 3 requests"] = static faults => faults.RequestsBeforeFailure = 3,
        ["the cloud fails after 6 requests"] = static faults => faults.RequestsBeforeFailure = 6,
    };

    private static int Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger();

    public void Dispose() => folder.Dispose();

    [Theory]
    [MemberData(nameof(FaultNames))]
    public void Game_starts_despite_faults_of_network_and_cloud(string fault)
    {
        using (var device = new Device(folder, fault: Faults[fault]))
        {
            device.Wait(() => Device.IsPlaying, 10);
            PlayerService.MoneyService.AddMoney(MoneyType.gem, 5);
        }

        using (var device = new Device(folder, fault: Faults[fault]))
        {
            device.Wait(() => Device.IsPlaying, 10);
            Assert.Equal(5, Gems);
        }
    }

    /// <summary>A single number that is too high in the first quests would stop every new player.</summary>
    [Fact]
    public void Following_only_the_pointing_hand_completes_the_first_quests()
    {
        using var device = new Device(folder);
        device.Wait(() => Device.IsPlaying, 10);
        var newcomer = new Workbench.Newcomer(device);
        var quests = PlayerService.QuestService;
        while (quests.GetCurrentMainQuestId() < 20 && device.Game.Clock.RealTime < 60 * 60)
        {
            device.RunSeconds(1);
            newcomer.ClickTarget();
        }

        Assert.Equal(20, quests.GetCurrentMainQuestId());
    }

    [Fact]
    public void Due_popup_opens_at_the_next_start()
    {
        using (var device = new Device(folder))
        {
            device.Wait(() => Device.IsPlaying, 10);
            PlayerService.QuestService.CheatMainQuest(40);
        }

        using (var device = new Device(folder))
        {
            device.Wait(() => device.Shows("Seven gifts"), 10);
        }
    }

    [Fact]
    public void Game_that_fails_to_start_does_not_affect_the_next_one()
    {
        Assert.Throws<IOException>(() => new Device(folder, beforeStart: static () => throw new IOException("The start fails.")));
        using var nextHost = new TestHost();
        Assert.Same(nextHost.Game, Engine.Game.Current);
    }

    [Fact]
    public void Minimising_the_game_saves_the_latest_changes()
    {
        using var device = new Device(folder);
        device.Wait(static () => Device.IsPlaying);
        PlayerService.MoneyService.AddMoney(MoneyType.gem, 12345);
        device.Game.Pause();
        Assert.Contains("345", device.Game.Storage.Read("player_moneys", Encoding.UTF8.GetString));
    }

    [Fact]
    public void Locked_save_file_stops_the_start_and_a_damaged_one_is_reported()
    {
        using (var device = new Device(folder))
        {
            device.Wait(() => Device.IsPlaying, 10);
            PlayerService.MoneyService.AddMoney(MoneyType.gem, 5);
        }

        var file = Path.Combine(folder, "device", "player_moneys.save");
        using (var device = new Device(
            folder, beforeStart: () => new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None)))
        {
            device.Wait(() => device.Shows(Text(LocalizeConstant.DATA_LOAD_FAIL)), 20);
            device.Obstacle!.Dispose();
            device.Press(Text(LocalizeConstant.CONFIRM));
            device.Wait(() => Device.IsPlaying, 10);
            Assert.Equal(5, Gems);
        }

        File.WriteAllText(file, "rubbish");
        File.WriteAllText(file + ".old", "rubbish");
        using (var device = new Device(folder))
        {
            device.Wait(() => device.Shows(Text(LocalizeConstant.PROGRESS_PUT_ASIDE)), 20);
        }
    }

    [Theory]
    [InlineData("no network")]
    [InlineData("all requests fail")]
    [InlineData("all requests are slow")]
    [InlineData("the cloud fails after 6 requests")]
    public void Player_with_an_account_can_start_without_the_cloud(string fault)
    {
        PlayAndBindAccount("home", 3);
        using var device = new Device(folder, "home", Faults[fault]);
        device.RunUntil(() => Device.IsPlaying, 10);
        Assert.Equal(3, Gems);
    }

    [Theory]
    [InlineData("This device", 3)]
    [InlineData("Cloud", 7)]
    public void Player_with_saves_of_two_devices_chooses_one_and_keeps_it(string chosenSave, int gems)
    {
        PlayAndBindAccount("home", 3);
        PlayAndBindAccount("away", 7, "This device");
        using (var device = new Device(folder, "home"))
        {
            device.Press(chosenSave);
            device.Press("No");
            device.PressBackKey();
            Assert.False(Device.IsPlaying);
            device.Press(chosenSave);
            device.Press("OK");
            device.Wait(() => Device.IsPlaying);
            Assert.Equal(gems, Gems);
        }

        Assert.Equal(gems, GemsAfterStart("home"));
    }

    [Fact]
    public void Player_continues_with_this_device_if_the_cloud_cannot_store_the_choice()
    {
        PlayAndBindAccount("home", 3);
        PlayAndBindAccount("away", 7, "This device");
        using (var device = new Device(folder, "home"))
        {
            device.Wait(() => device.Shows("Which progress?"));
            device.Platform.Faults.FailWrites = true;
            device.Press("Cloud");
            device.Press("OK");
            device.Press("The cloud does not answer right now. You go on with this device and are asked again later.");
            device.Press("OK");
            device.Wait(() => Device.IsPlaying);
            PlayerService.MoneyService.AddMoney(MoneyType.gem, 1);
        }

        // While the cloud accepts no writes, the player is not asked, as no choice could be saved.
        using (var device = new Device(folder, "home", static faults => faults.FailWrites = true))
        {
            device.Wait(() => Device.IsPlaying);
            Assert.Equal(4, Gems);
            device.Platform.Faults.FailWrites = false;
            device.RunWithSaving(61);
            device.Press("Cloud");
            device.Press("OK");
            device.Press("OK");
        }

        Assert.Equal(7, GemsAfterStart("home"));
    }

    [Fact]
    public void Upload_of_another_device_during_play_lets_the_player_choose_a_save()
    {
        PlayAndBindAccount("home", 3);
        using var device = new Device(folder, "home");
        device.Wait(() => Device.IsPlaying);
        using var otherDevice = new OtherDevice(Path.Combine(folder, "cloud"), PlatformServices.Current.Accounts.CurrentUser!.UserId);
        otherDevice.Play(1);
        UIService.OpenModalAsync(ModalType.modal_setting);
        device.RunWithSaving(70);
        Assert.True(Singleton.Of<PlayerSaveLoadService>().IsConflicted);
        Assert.False(device.Shows("Which progress?"));

        // The question does not open during a fight either.
        var modes = Singleton.Of<GameplayModeController>();
        device.Wait(modes.OpenGameplayModeAsync(GameplayMode.gem_dungeon));
        UIService.CloseAllModals();
        device.RunWithSaving(5);
        Assert.False(device.Shows("Which progress?"));

        device.Wait(modes.OpenGameplayModeAsync(GameplayMode.campaign));
        device.Press("Cloud");
        otherDevice.Play(2);
        device.Press("OK");
        device.Wait(() => device.Shows("The cloud has changed meanwhile. Look again."));
        device.Press("Cloud");
        device.Press("OK");
        device.Press("OK");
        Assert.Equal(2, Gems);
        Assert.True(device.Game.WantsToQuit);
    }

    [Theory]
    [InlineData("two", "This device", "Keep the adventure of: This device? The other one is gone for good.")]
    [InlineData("newer", "This device", "This device is the older one. Keep it, and what was done since is gone for good.")]
    [InlineData("newer", "Cloud", "Keep the adventure of: Cloud? The other one is gone for good.")]
    public void Player_is_warned_before_the_older_save_replaces_the_newer_one(string sample, string choice, string question)
    {
        using var host = new TestHost();
        host.StartAsNewPlayer("en");
        var view = ActivityType.activity_data_conflict_select;
        Views.Make(view).Samples.Single(state => state.Name == sample).Prepare!();
        host.RunUntilEnded(UIController.Activities.Show(view));
        host.RunSeconds(1);
        host.Click(choice);
        host.RunSeconds(1);
        Assert.Contains(host.Labels(), label => label.Text == question);
    }

    [Fact]
    public void Sign_out_because_of_a_damaged_file_is_reported_once()
    {
        PlayAndBindAccount("home", 3);
        foreach (var file in Directory.GetFiles(Path.Combine(folder, "home"), "preferences*"))
        {
            File.WriteAllText(file, "rubbish");
        }

        using (var device = new Device(folder, "home"))
        {
            device.Wait(() => device.Shows(Text(LocalizeConstant.PROGRESS_PUT_ASIDE)));
            device.Press("OK");
            device.Wait(() => device.Shows(Text(LocalizeConstant.SIGNED_OUT)));
            Assert.Equal(3, Gems);
        }

        Assert.Equal(3, GemsAfterStart("home"));
    }

    [Fact]
    public void Save_of_a_newly_bound_account_can_replace_the_local_one()
    {
        PlayAndBindAccount("home", 3);
        PlayAndBindAccount("away", 7, "Cloud");
        Assert.Equal(3, GemsAfterStart("away"));
    }

    [Fact]
    public void Cancelled_sign_in_keeps_the_guest_and_can_be_repeated()
    {
        using var device = new Device(folder);
        device.Wait(() => Device.IsPlaying);
        UIService.OpenModalAsync(ModalType.modal_account);
        device.Press("Use an account");
        device.Press("Accounts here live on this computer. They need no password.");
        device.PressBackKey();
        device.Wait(() => device.Shows("Playing as a guest"));

        PlatformServices.Current.AccountChooser = new ScriptedChooser("Rose");
        device.Press("Use an account");
        device.Wait(() => PlatformServices.Current.Accounts.CurrentUser is { IsAnonymous: false });
    }

    [Fact]
    public void Language_change_is_confirmed_in_both_languages_and_applies_after_a_restart()
    {
        using (var device = new Device(folder))
        {
            device.Wait(() => Device.IsPlaying);
            UIService.OpenModalAsync(ModalType.modal_select_language);
            device.Press("Tiếng Việt");
            device.Wait(() => device.Shows("The game restarts in the new language. Nothing is lost. Change it?\n\n" +
                "Trò chơi sẽ mở lại bằng tiếng mới, không mất gì cả. Đổi nhé?"));
            device.Press("Cancel");
            Assert.False(device.Game.WantsToQuit);
            device.Press("Tiếng Việt");
            device.Press("OK");
            Assert.True(device.Game is { WantsToQuit: true, WantsToRestart: true });
        }

        using (var device = new Device(folder))
        {
            device.Wait(() => Device.IsPlaying);
            UIService.OpenModalAsync(ModalType.modal_select_language);
            device.Wait(() => device.Shows("Ngôn ngữ"));
        }
    }

    [Fact]
    public void Failed_required_step_is_repeated_however_the_message_is_closed()
    {
        var tryCount = 0;
        using var device = new Device(folder);
        device.Wait(() => Device.IsPlaying);
        var step = StepRunner.Run(new StartStep(StartStage.Home, "something broken", () => throw new IOException($"{++tryCount}")));
        const string Message = "The way in is not quite clear yet. Try again?";
        device.Press("OK");
        device.Wait(() => device.Shows(Message));
        device.PressBackKey();
        device.Wait(() => device.Shows(Message));
        Assert.Equal(3, tryCount);
        Assert.False(step.IsCompleted);
    }

    private int GemsAfterStart(string name)
    {
        using var device = new Device(folder, name);
        device.Wait(() => Device.IsPlaying);
        return Gems;
    }

    /// <summary>Plays as a guest on a new device, binds the account, and chooses a save if there are two.</summary>
    private void PlayAndBindAccount(string name, int gems, string? chosenSave = null)
    {
        using var device = new Device(folder, name);
        device.Wait(() => Device.IsPlaying);
        PlayerService.MoneyService.AddMoney(MoneyType.gem, gems);
        PlatformServices.Current.AccountChooser = new ScriptedChooser("Rose");
        var isBound = false;
        WorldMessenger.Sub<BindingSuccessMessage>(() => isBound = true);
        UIService.OpenModalAsync(ModalType.modal_account);
        device.Press("Use an account");
        device.Wait(() => isBound);
        if (chosenSave is null)
        {
            return;
        }

        device.Press(chosenSave);
        device.Press("OK");
        if (chosenSave == "Cloud")
        {
            device.Press("OK");
        }

        Assert.Equal(chosenSave == "Cloud", device.Game.WantsToQuit);
    }
}
