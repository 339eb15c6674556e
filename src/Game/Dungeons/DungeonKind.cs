using Notification;
using Tracking;
using UnlockFeature;

namespace Gameplay.Dungeon;

/// <summary>A dungeon, with the keys and ids that belong to it in the rest of the game.</summary>
/// <param name="Mode">The game mode.</param>
/// <param name="Name">The word with which the names of its views, pictures and texts end.</param>
public sealed record DungeonKind(GameplayMode Mode, string Name)
{
    /// <summary>All dungeons, in the order of their tabs.</summary>
    public static IReadOnlyList<DungeonKind> All { get; } =
    [
        new(GameplayMode.gem_dungeon, "gem")
        {
            Key = MoneyType.dungeon_gem_key,
            Feature = FeatureType.gem_dungeon,
            Notification = NotificationType.dungeon_gem,
            Sheet = SheetType.sheet_dungeon_gem,
            Screen = ScreenType.screen_dungeon_gem,
            EarnSource = EarnSource.gem_dungeon,
            WaveChangeMessage = MessageId.dungeon_gem_wave_change,
        },
        new(GameplayMode.gold_dungeon, "gold")
        {
            Key = MoneyType.dungeon_gold_key,
            Feature = FeatureType.gold_dungeon,
            Notification = NotificationType.dungeon_gold,
            Sheet = SheetType.sheet_dungeon_gold,
            Screen = ScreenType.screen_dungeon_gold,
            EarnSource = EarnSource.gold_dungeon,
        },
        new(GameplayMode.relic_dungeon, "relic")
        {
            Key = MoneyType.dungeon_relic_key,
            Feature = FeatureType.relic_dungeon,
            Notification = NotificationType.dungeon_relic,
            Sheet = SheetType.sheet_dungeon_relic,
            Screen = ScreenType.screen_dungeon_relic,
            EarnSource = EarnSource.relic_dungeon,
            WaveChangeMessage = MessageId.dungeon_relic_wave_change,
        },
        new(GameplayMode.trait_dungeon, "trait")
        {
            Key = MoneyType.dungeon_trait_key,
            Feature = FeatureType.trait_dungeon,
            Notification = NotificationType.dungeon_trait,
            Sheet = SheetType.sheet_dungeon_trait,
            Screen = ScreenType.screen_dungeon_trait,
            EarnSource = EarnSource.trait_dungeon,
        },
        new(GameplayMode.ring_dungeon, "ring")
        {
            Key = MoneyType.dungeon_ring_key,
            KeysPerDay = 1,
            AdsPerDay = 1,
            Feature = FeatureType.ring_dungeon,
            Notification = NotificationType.dungeon_ring,
            Sheet = SheetType.sheet_dungeon_ring,
            Screen = ScreenType.screen_dungeon_ring,
            EarnSource = EarnSource.dungeon,
        },
    ];

    /// <summary>The currency that holds the player's keys for this dungeon.</summary>
    public required MoneyType Key { get; init; }

    /// <summary>The player begins each day with at least this many keys for the dungeon.</summary>
    public int KeysPerDay { get; init; } = 2;

    /// <summary>The number of ads a day, each of which gives another key.</summary>
    public int AdsPerDay { get; init; } = 2;

    /// <summary>The feature that has to be unlocked before the player can enter the dungeon.</summary>
    public required FeatureType Feature { get; init; }

    public required NotificationType Notification { get; init; }

    /// <summary>The sheet that shows the dungeon, as one of the tabs.</summary>
    public required SheetType Sheet { get; init; }

    /// <summary>The screen that is shown during a fight in the dungeon.</summary>
    public required ScreenType Screen { get; init; }

    /// <summary>The source that reports name for rewards of the dungeon, and for keys from ads.</summary>
    public required EarnSource EarnSource { get; init; }

    /// <summary>The message that says how many waves are won, or null for a dungeon that doesn't show waves.</summary>
    public MessageId? WaveChangeMessage { get; init; }

    /// <summary>The text key of the dungeon's name on its tab.</summary>
    public string TabName => $"dungeon_tab_{Name}";

    public static DungeonKind Of(GameplayMode mode) => All.First(dungeon => dungeon.Mode == mode);

    /// <summary>Returns the dungeon to which a view belongs: its tab, or the screen around its battle.</summary>
    public static DungeonKind Of(View view) =>
        All.First(dungeon => view.Name == $"{dungeon.Sheet}" || view.Name == $"{dungeon.Screen}");
}
