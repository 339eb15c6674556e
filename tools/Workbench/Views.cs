using Direction.Message;
using Gameplay;
using Gameplay.Dungeon;
using Notification;
using ScreenNavigator;
using GameViews = ScreenNavigator.Views;

namespace Workbench;

/// <summary>
/// Finds and shows the views of the game in each of their states, its widgets, and the samples of the Workbench.
/// </summary>
public static class Views
{
    /// <summary>A main quest at which all features are unlocked.</summary>
    public const int QuestWithAllFeatures = 149;

    private static readonly Dictionary<string, Func<Node>> Samples = new()
    {
        ["sample_battle"] = static () => new BattleSample(),
        ["sample_figures"] = static () => new FiguresSample(),
        ["sample_time"] = static () => new TimeSample(),
        ["sample_toolkit"] = static () => new ToolkitSample(),
        ["sample_world"] = static () => new WorldSample(),
    };

    /// <summary>The keys of everything that can be shown, by kind.</summary>
    public static IReadOnlyList<(string Kind, IReadOnlyList<string> Keys)> All =>
    [
        ("Views", [.. GameViews.Keys.Select(static key => key.ToString()).Order()]),
        ("Widgets", [.. Widgets.Samples.Keys.Order()]),
        ("Samples", [.. Samples.Keys.Order()]),
    ];

    public static bool Has(string key) => Samples.ContainsKey(key) || Widgets.Samples.ContainsKey(key) || FindViewKey(key) is not null;

    /// <summary>Starts the game as a player with the given language and progress.</summary>
    public static async Task StartGame(PlayerSetup setup)
    {
        await LocalizeService.Initialize();
        await Singleton.Of<PlayerSaveLoadService>().LoadDataAfterFinishLogin(haveInternet: false);
        LocalizeService.SelectLocalize(
            LocalizeService.AvailableLocales.FirstOrDefault(locale => locale.Identifier == setup.Language) ??
            throw new UsageException($"There are no texts in {setup.Language}."));

        PlayerService.QuestService.CheatMainQuest(setup.Quest);
        SingleBehaviour.Of<NotificationService>().InitData();
        setup.ApplyCheats();
    }

    /// <summary>Returns the states in which a view can be shown. There is at least one.</summary>
    public static IReadOnlyList<Sample> States(string key) =>
        FindViewKey(key) is { } view && GameViews.Make(view).Samples is { Count: > 0 } states ? states : [new Sample("plain")];

    /// <summary>Shows a view in one of its states, in the running game.</summary>
    public static void Show(string key, Sample state)
    {
        if (Samples.TryGetValue(key, out var createSample))
        {
            Game.Current.Interface.Add(createSample());
            return;
        }

        if (Widgets.Samples.TryGetValue(key, out var createWidget))
        {
            Game.Current.Interface.Add(new Box
            {
                Children =
                [
                    new WindowArea { Fill = Palette.WindowBackground },
                    new Box { Padding = 24, Align = Anchor.FillTop, Children = [createWidget()] },
                ],
            });
            return;
        }

        // Screens and sheets show the battle themselves. Other views get a background.
        var view = FindViewKey(key)!;
        if (view is not (ScreenType or SheetType))
        {
            Game.Current.Interface.Add(new WindowArea
            {
                Children = [new Picture("backgrounds/bg2") { Anchor = Anchor.FillTop, Height = 976, Fit = PictureFit.Cover }],
            }, 0);
        }

        // Sets the camera as it is when a screen is opened from the main screen.
        Game.Current.World.Camera.Reframe(Board.FramingWithoutSkills.GroundLine, Board.FramingWithoutSkills.Magnification, 0);
        state.Prepare?.Invoke();
        OpenView(view, state.Arguments).Forget();
    }

    /// <summary>
    /// Returns an action that opens a sheet through the menu, or null if the menu does not contain it.
    /// </summary>
    public static Action? FindMenuAction(SheetType type) => type switch
    {
        SheetType.sheet_equipment or SheetType.sheet_weapon or SheetType.sheet_armor or SheetType.sheet_skill
            or SheetType.sheet_pet or SheetType.sheet_ring => () => WorldMessenger.Pub(new GoToItemMessage(type, -1)),
        SheetType.sheet_summon => static () => WorldMessenger.Pub(new GoToShopMessage(SheetType.sheet_summon, -1)),
        SheetType.sheet_character or SheetType.sheet_mastery or SheetType.sheet_relic or SheetType.sheet_trait =>
            () => WorldMessenger.Pub(new GotoHeroMessage(type, -1)),
        SheetType.sheet_hero_infor => static () => WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero)),
        _ when DungeonKind.All.Any(dungeon => dungeon.Sheet == type) => () => WorldMessenger.Pub(new GotoDungeonMessage(type, -1)),
        SheetType.sheet_item or SheetType.sheet_hero or SheetType.sheet_dungeon or SheetType.sheet_expedition or SheetType.sheet_shop =>
            () => WorldMessenger.Pub(new GoToMenuSheet(type)),
        _ => null,
    };

    private static Enum? FindViewKey(string key) => GameViews.Keys.FirstOrDefault(view => view.ToString() == key);

    private static Task OpenView(Enum key, object[] args) => key switch
    {
        ScreenType type => UIController.Screens.Push(type, args: args),
        ModalType type => UIController.Modals.Push(type, args: args),
        ActivityType.activity_sleep_mode => UIService.OpenActivitySleepMode(),
        ActivityType type => UIController.Activities.Show(type, args: args),
        SheetType type => OpenSheet(type, args),
        _ => Task.CompletedTask,
    };

    /// <summary>Shows a sheet on the main screen if the menu contains it, or else alone.</summary>
    private static async Task OpenSheet(SheetType type, object[] args)
    {
        if (FindMenuAction(type) is not { } openSheet)
        {
            await Game.Current.Interface.Add(new SheetContainer()).Show(type, args: args);
            return;
        }

        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign);
        await UIController.Screens.Push(ScreenType.screen_main_menu, playAnimation: false);
        openSheet();
    }
}
