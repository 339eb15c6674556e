/*
 * Plays a minute of the real game with a fixed seed and checks the sounds it asks for. StartGame
 * loads the player, grants progress and opens the main menu and the battle, while the test runs
 * frames until it is done. Then casts and requested sounds are recorded with their times, and the
 * intervals between related sounds are compared with a minimum.
 */
using Gameplay;
using Messengers;
using TimeManager;

namespace Game.Tests.Battle;

/// <summary>Tests the sounds of a crowded fight: an advanced player at double speed.</summary>
public sealed class BattleSoundTests
{
    [Fact]
    public async Task Each_cast_has_a_sound_and_similar_sounds_keep_a_minimum_interval()
    {
        using var folder = new TempFolder();
        var gameStart = Task.CompletedTask;
        using var host = new PictureHost(
            new GameOptions { DataFolder = folder, ContentFolder = ContentFolder.Find(), Seed = 1 }, _ => gameStart = StartGame());
        // The start can only proceed while frames run, so waiting for its task directly could
        // block forever. The wait gives up after 30 seconds.
        Assert.True(SpinWait.SpinUntil(
            () =>
            {
                host.RunFrames();
                return gameStart.IsCompleted;
            }, TimeSpan.FromSeconds(30)));
        // IsCompleted is also true for a failed task, and awaiting it rethrows the failure.
        await gameStart;
        var castSkillIds = new List<int>();
        var sounds = new List<(string Clip, double Time)>();
        MessengerExtension.Sub(MessageId.skill_active, skill => castSkillIds.Add((int)skill));
        // Times are taken from RealTime, as the minimum intervals concern what a listener hears
        // and not the doubled game speed.
        host.Game.Sound.PlayRequested += sound => sounds.Add((sound.Clip!.Key, host.Game.Clock.RealTime));
        using var speed = Singleton.Of<GameSpeed>().Multiply(2);
        host.RunSeconds(60);

        var skillSounds = sounds.Where(static sound => sound.Clip.StartsWith("skill_", StringComparison.Ordinal)).ToArray();
        Assert.InRange(castSkillIds.Count, 30, 300);
        // Up to two casts may lack a sound, for instance because it would have come too soon after
        // another.
        Assert.InRange(skillSounds.Length, castSkillIds.Count - 2, 300);
        Assert.All(GetIntervals(skillSounds), static interval => Assert.InRange(interval, 0.08, 60));
        Assert.Contains(sounds, static sound => sound.Clip == "hero_1_skill");
        // Dropping the last character groups numbered variants: "blade_1" and "blade_2" both
        // belong to "blade_" and share one minimum interval.
        foreach (var family in sounds.GroupBy(static sound => sound.Clip[..^1])
            .Where(static family => family.Key is "blade_" or "punch_" or "swing_" or "boom_" or "zap_"))
        {
            Assert.All(GetIntervals([.. family]), static interval => Assert.InRange(interval, 0.17, 60));
        }
    }

    /// <summary>
    /// Pairs each sound with its successor, so n sounds give n - 1 intervals, and a single sound
    /// gives none.
    /// </summary>
    private static IEnumerable<double> GetIntervals((string Clip, double Time)[] sounds) =>
        sounds.Zip(sounds.Skip(1), static (first, second) => second.Time - first.Time);

    private static async Task StartGame()
    {
        await LocalizeService.Initialize();
        await Singleton.Of<PlayerSaveLoadService>().LoadDataAfterFinishLogin(haveInternet: false);
        LocalizeService.SelectLocalize(new Locale("en"));
        PlayerService.QuestService.CheatMainQuest(118);
        CheatRows.GivePlenty();
        await UIService.OpenScreenMainMenuAsync();
        await Singleton.Of<GameplayModeController>().InitializeActive();
    }
}
