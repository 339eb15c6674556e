using Gameplay;
using Gameplay.Dungeon;
using Gameplay.Mode;
using Gameplay.Mode.Message;
using TimeManager;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Keys are spent on the highest level that there is hope for.</summary>
    public IReadOnlyList<Habit> SpendKeys { get; } = new KeySpender().Habits;

    private sealed class KeySpender
    {
        // After that time the hero may have grown.
        private static readonly TimeSpan Rematch = TimeSpan.FromMinutes(10);

        private readonly Dictionary<GameplayMode, (int Level, DateTime Time)> lost = [];

        public KeySpender() => WorldMessenger.Sub<DungeonClearMessage>(won => lost.Remove(won.Mode));

        public IReadOnlyList<Habit> Habits =>
        [
            .. DungeonKind.All.Where(static dungeon => PlayerService.DungeonService.Config.GetRun(dungeon.Mode) is not null)
                .Select(dungeon => new Habit(dungeon.Feature, () => SpendKey(dungeon.Mode))),
        ];

        private void SpendKey(GameplayMode mode)
        {
            var dungeons = PlayerService.DungeonService;
            if (!dungeons.CanEnterDungeon(mode) && AdPatience.IsLeft)
            {
                dungeons.WatchAdForKey(mode);
            }

            if (!dungeons.CanEnterDungeon(mode) || ManagerModeBase.Instance is not { GameplayMode: GameplayMode.campaign })
            {
                return;
            }

            // What was too hard once is left alone for a while; the level before pays too.
            var now = TimeService.CurrentTime;
            var level = lost.TryGetValue(mode, out var last) && now < last.Time + Rematch
                ? last.Level - 1
                : dungeons.GetCurrentDungeonLevel(mode);
            if (level > 0)
            {
                lost[mode] = (level, now);
                dungeons.SetSelectedDungeonLevel(mode, level);
                Singleton.Of<GameplayModeController>().OpenGameplayMode(mode);
            }
        }
    }
}
