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
    public IReadOnlyList<Habit> PlayDungeons { get; } = new DungeonPlayer().Habits;

    private sealed class DungeonPlayer
    {
        // The level of each dungeon that was started last, until it is won, and the one that was lost last. Both with
        // the highest stage that the player had reached at that time.
        private readonly Dictionary<GameplayMode, (int Level, int Stage)> startedLevels = [];
        private readonly Dictionary<GameplayMode, (int Level, int Stage)> lostLevels = [];

        // The day of the last ad for a key.
        private readonly Dictionary<GameplayMode, DateTime> lastAdDays = [];

        // All dungeons but the ring dungeon, which has a habit of its own.
        private readonly DungeonKind[] kinds =
            [.. DungeonKind.All.Where(static kind => PlayerService.DungeonService.Config.GetDungeon(kind.Mode) is not null)];

        public DungeonPlayer() => WorldMessenger.Sub<DungeonClearMessage>(won => startedLevels.Remove(won.Mode));

        public IReadOnlyList<Habit> Habits =>
            [.. kinds.Select(kind => new Habit(kind.Feature, () => SpendKey(kind.Mode)) { LeavesCampaign = true })];

        private void SpendKey(GameplayMode mode)
        {
            var dungeons = PlayerService.DungeonService;
            if (AdBudget.HasAdsLeft && lastAdDays.GetValueOrDefault(mode) != TimeService.TodayMidnight &&
                !kinds.Any(kind => FeatureChoice.IsUsed(kind.Feature) && dungeons.CanEnterDungeon(kind.Mode)))
            {
                // One ad a day for each dungeon, once all free keys are spent.
                lastAdDays[mode] = TimeService.TodayMidnight;
                dungeons.WatchAdForKey(mode);
            }

            // Dungeons that help with a quest go first, or players with many keys or little time would never get there.
            if (!dungeons.CanEnterDungeon(mode) || ManagerModeBase.Instance is not { GameplayMode: GameplayMode.campaign } ||
                FeatureChoice.IsNeededForQuest(FeatureType.event_angry_giant) || DungeonKind.All.Any(other =>
                    other.Mode != mode && FeatureChoice.HelpsWithQuest(other.Feature) && dungeons.CanEnterDungeon(other.Mode)))
            {
                return;
            }

            // After a defeat, the level before is played until the hero has reached another stage.
            if (startedLevels.Remove(mode, out var unwonLevel))
            {
                lostLevels[mode] = unwonLevel;
            }

            var stage = PlayerService.CampaignService.GetMaxStage();
            var level = lostLevels.TryGetValue(mode, out var lostLevel) && lostLevel.Stage == stage
                ? lostLevel.Level - 1
                : dungeons.GetCurrentDungeonLevel(mode);
            if (level > 0)
            {
                startedLevels[mode] = (level, stage);
                dungeons.SetSelectedDungeonLevel(mode, level);
                Singleton.Of<GameplayModeController>().OpenGameplayMode(mode);
            }
        }
    }
}
