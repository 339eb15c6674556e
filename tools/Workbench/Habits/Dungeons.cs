using Gameplay;
using Gameplay.Dungeon;
using Gameplay.Mode;
using Gameplay.Mode.Message;
using TimeManager;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Spends keys on the highest level of each dungeon that the hero may win.</summary>
    public IReadOnlyList<Habit> SpendKeys { get; } = new KeySpender().Habits;

    private sealed class KeySpender
    {
        private readonly Dictionary<GameplayMode, (int Level, int Stage)> tried = [];
        private readonly Dictionary<GameplayMode, (int Level, int Stage)> lost = [];
        private readonly Dictionary<GameplayMode, DateTime> ads = [];

        // Without the ring dungeon, which has a habit of its own.
        private readonly DungeonKind[] kinds =
            [.. DungeonKind.All.Where(static kind => PlayerService.DungeonService.Config.GetRun(kind.Mode) is not null)];

        public KeySpender() => WorldMessenger.Sub<DungeonClearMessage>(won => tried.Remove(won.Mode));

        public IReadOnlyList<Habit> Habits => [.. kinds.Select(kind => new Habit(kind.Feature, () => SpendKey(kind.Mode)))];

        private void SpendKey(GameplayMode mode)
        {
            var dungeons = PlayerService.DungeonService;
            if (AdPatience.IsLeft && ads.GetValueOrDefault(mode) != TimeService.TodayMidnight &&
                !kinds.Any(kind => Ways.Use(kind.Feature) && dungeons.CanEnterDungeon(kind.Mode)))
            {
                // One ad a day for each dungeon, once all free keys are spent.
                ads[mode] = TimeService.TodayMidnight;
                dungeons.WatchAdForKey(mode);
            }

            // Dungeons that a quest asks for go first, or players with many keys or little time would never get there.
            if (!dungeons.CanEnterDungeon(mode) || ManagerModeBase.Instance is not { GameplayMode: GameplayMode.campaign } ||
                Ways.IsAskedFor(FeatureType.event_angry_giant) || DungeonKind.All.Any(other =>
                    other.Mode != mode && Ways.IsAskedFor(other.Feature) && dungeons.CanEnterDungeon(other.Mode)))
            {
                return;
            }

            // After a defeat, the level before is played until the hero has reached another stage.
            if (tried.Remove(mode, out var last))
            {
                lost[mode] = last;
            }

            var stage = PlayerService.CampaignService.GetMaxStage();
            var level = lost.TryGetValue(mode, out var hard) && hard.Stage == stage
                ? hard.Level - 1
                : dungeons.GetCurrentDungeonLevel(mode);
            if (level > 0)
            {
                tried[mode] = (level, stage);
                dungeons.SetSelectedDungeonLevel(mode, level);
                Singleton.Of<GameplayModeController>().OpenGameplayMode(mode);
            }
        }
    }
}
