using Notification;
using Tracking;
using UnlockFeature;

namespace Gameplay.Dungeon;

/// <summary>What a dungeon is called in the rest of the game, and what there is of it each day.</summary>
/// <param name="Mode">Its mode of play.</param>
/// <param name="Name">The last word of the names of its views, pictures and texts.</param>
public sealed record DungeonKind(GameplayMode Mode, string Name)
{
    /// <summary>All of them, in the order of their tabs.</summary>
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
            WaveChange = MessageId.dungeon_gem_wave_change,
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
            WaveChange = MessageId.dungeon_relic_wave_change,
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
            KeysADay = 1,
            AdsADay = 1,
            Feature = FeatureType.ring_dungeon,
            Notification = NotificationType.dungeon_ring,
            Sheet = SheetType.sheet_dungeon_ring,
            Screen = ScreenType.screen_dungeon_ring,
            EarnSource = EarnSource.dungeon,
        },
    ];

    /// <summary>What opens it.</summary>
    public required MoneyType Key { get; init; }

    /// <summary>To how many keys a new day fills up. Who has more keeps them.</summary>
    public int KeysADay { get; init; } = 2;

    /// <summary>How many more keys ads give each day.</summary>
    public int AdsADay { get; init; } = 2;

    /// <summary>What must be open for it to be there.</summary>
    public required FeatureType Feature { get; init; }

    public required NotificationType Notification { get; init; }

    /// <summary>Its tab.</summary>
    public required SheetType Sheet { get; init; }

    /// <summary>What is seen around its battle.</summary>
    public required ScreenType Screen { get; init; }

    /// <summary>How reports name what it pays.</summary>
    public required EarnSource EarnSource { get; init; }

    /// <summary>What tells how many waves are won; none where waves are not what counts.</summary>
    public MessageId? WaveChange { get; init; }

    /// <summary>The key of its name on the tab.</summary>
    public string TabName => $"dungeon_tab_{Name}";

    public static DungeonKind Of(GameplayMode mode) => All.First(dungeon => dungeon.Mode == mode);

    /// <summary>The dungeon to which a view belongs: its tab, or the screen of its battle.</summary>
    public static DungeonKind Of(View view) =>
        All.First(dungeon => view.Name == $"{dungeon.Sheet}" || view.Name == $"{dungeon.Screen}");
}
