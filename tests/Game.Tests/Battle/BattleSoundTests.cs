using Gameplay;
using Messengers;
using TimeManager;

namespace Game.Tests.Battle;

/// <summary>Tests the sounds of a crowded fight: an advanced player at double speed.</summary>
public sealed class BattleSoundTests
{
    [Fact]
    public async Task Each_skill_speaks_and_none_over_another_and_blows_of_one_kind_keep_apart()
    {
        using var folder = new TempFolder();
        var ready = Task.CompletedTask;
        using var host = new PictureHost(
            new GameOptions { DataFolder = folder, ContentFolder = ContentFolder.Find(), Seed = 1 }, _ => ready = Begin());
        Assert.True(SpinWait.SpinUntil(
            () =>
            {
                host.Frames();
                return ready.IsCompleted;
            }, TimeSpan.FromSeconds(30)));
        await ready;
        var casts = new List<int>();
        var heard = new List<(string Clip, double Time)>();
        MessengerExtension.Sub(MessageId.skill_active, skill => casts.Add((int)skill));
        host.Game.Sound.Asked += sound => heard.Add((sound.Clip!.Key, host.Game.Clock.RealTime));
        using var speed = Singleton.Of<GameSpeed>().Multiply(2);
        host.Seconds(60);

        var voices = heard.Where(static one => one.Clip.StartsWith("skill_", StringComparison.Ordinal)).ToArray();
        Assert.InRange(casts.Count, 30, 300);
        Assert.InRange(voices.Length, casts.Count - 2, 300);
        Assert.All(Gaps(voices), static gap => Assert.InRange(gap, 0.08, 60));
        foreach (var kind in heard.GroupBy(static one => one.Clip[..^1])
            .Where(static kind => kind.Key is "blade_" or "punch_" or "swing_" or "boom_" or "zap_"))
        {
            Assert.All(Gaps([.. kind]), static gap => Assert.InRange(gap, 0.17, 60));
        }
    }

    private static IEnumerable<double> Gaps((string Clip, double Time)[] heard) =>
        heard.Zip(heard.Skip(1), static (one, next) => next.Time - one.Time);

    private static async Task Begin()
    {
        await LocalizeService.Initialize();
        await Singleton.Of<PlayerSaveLoadService>().LoadDataAfterFinishLogin(haveInternet: false);
        LocalizeService.SelectLocalize(new Locale("en"));
        PlayerService.QuestService.CheatMainQuest(118);
        CheatTabs.GivePlenty();
        await UIService.OpenScreenMainMenuAsync();
        await Singleton.Of<GameplayModeController>().InitializeActive();
    }
}
