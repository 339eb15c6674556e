using Authentication;
using Foundation.Singletons;
using Game.Tests.Online;
using Login;
using Money;
using Platform;
using PlayerData;
using Start;
using Xunit;

namespace Game.Tests.Start;

public sealed class StartTests : IDisposable
{
    private readonly TempFolder folder = new();

    public static TheoryData<string> Troubles => [.. Faults.Keys];

    private static Dictionary<string, Action<Faults>> Faults { get; } = new()
    {
        ["none"] = static _ => { },
        ["no network"] = static faults => faults.Offline = true,
        ["no answers"] = static faults => faults.FailReads = true,
        ["nothing is taken"] = static faults => faults.FailWrites = true,
        ["all is refused"] = static faults => faults.FailReads = faults.FailWrites = true,
        ["all hangs"] = static faults => faults.Delay = TimeSpan.FromHours(1),
        ["the cloud dies soon"] = static faults => faults.DeadAfter = 3,
        ["the cloud dies later"] = static faults => faults.DeadAfter = 6,
    };

    public void Dispose() => folder.Dispose();

    [Theory]
    [MemberData(nameof(Troubles))]
    public void The_first_and_every_later_start_lead_to_the_game_whatever_happens_outside(string trouble)
    {
        using (var device = new Device(folder, fault: Faults[trouble]))
        {
            device.Until(() => Device.IsPlaying, 10);
            PlayerService.MoneyService.AddMoney(MoneyType.gem, 5);
        }

        using (var device = new Device(folder, fault: Faults[trouble]))
        {
            device.Until(() => Device.IsPlaying, 10);
            Assert.Equal(5, PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger());
        }
    }

    [Theory]
    [InlineData("This device", 3)]
    [InlineData("Cloud", 7)]
    public void Who_has_played_elsewhere_chooses_one_of_both_and_keeps_it(string side, int gems)
    {
        using (var device = new Device(folder, "home"))
        {
            device.Until(() => Device.IsPlaying);
            Bind(device);
            PlayerService.MoneyService.AddMoney(MoneyType.gem, 3);
        }

        using (var device = new Device(folder, "away"))
        {
            device.Until(() => Device.IsPlaying);
            PlayerService.MoneyService.AddMoney(MoneyType.gem, 7);
            Bind(device);
            device.Until(Singleton.Of<PlayerSaveLoadService>().SelectSnapshotAndSave(selectLocal: true, needReload: true));
        }

        using (var device = new Device(folder, "home"))
        {
            device.Tap(side);
            Assert.False(Device.IsPlaying);
            device.Tap("No");
            device.Back();
            device.Tap(side);
            device.Tap("OK");
            device.Until(() => Device.IsPlaying);
            Assert.Equal(gems, PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger());
        }

        using (var device = new Device(folder, "home"))
        {
            device.Until(() => Device.IsPlaying);
            Assert.Equal(gems, PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger());
        }
    }

    [Fact]
    public void What_nobody_can_play_without_is_tried_again_however_the_player_closes_the_notice()
    {
        var tries = 0;
        using var device = new Device(folder);
        device.Until(() => Device.IsPlaying);
        var step = StepRunner.Do(new StartStep(StartStage.Home, "something broken", () => throw new IOException($"{++tries}")));
        const string Notice = "Your adventure could not be read. Try again?";
        device.Tap("OK");
        device.Until(() => device.Shows(Notice));
        device.Back();
        device.Until(() => device.Shows(Notice));
        Assert.Equal(3, tries);
        Assert.False(step.IsCompleted);
    }

    private static void Bind(Device device)
    {
        PlatformServices.Current.AccountChooser = new ScriptedChooser("Rose");
        device.Until(Singleton.Of<LoginService>().Login(AuthMethod.BINDING_GOOGLE));
        device.Until(Singleton.Of<PlayerSaveLoadService>().LoadDataAfterBinding());
    }
}
