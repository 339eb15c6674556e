using Gameplay;
using Gameplay.Dungeon;
using Gameplay.Mode;
using Gameplay.Mode.Dungeon;
using Gameplay.Mode.Message;
using PubSub.Scope;
using Ring;

[assembly: ScreenView<ScreenDungeonRing>(ScreenType.screen_dungeon_ring)]

namespace UI;

/// <summary>The screen of the ring dungeon: the cards, the fights, and at the end the ring.</summary>
public sealed class ScreenDungeonRing : Screen
{
    // The height at the top that stays free for the player's profile and currencies.
    private const float HeaderHeight = 128;

    private Box? dungeonRingInteract;
    private DungeonRingInteractUI? dungeonRingInteractUI;
    private DungeonRingGameplayUI? dungeonRingGameplayUI;

    public override IReadOnlyList<Sample> Samples =>
    [
        new("cards") { Prepare = static () => StartSample(static _ => { }), Seconds = 4 },
        new("rest") { Prepare = static () => StartSample(static mode => StartSampleFight(mode, RingEffectRarity.D, 1)), Seconds = 4 },
        new("fight") { Prepare = static () => StartSample(static mode => StartSampleFight(mode, RingEffectRarity.D, 6)), Seconds = 5 },
        new("big boss") { Prepare = static () => StartSample(static mode => StartSampleFight(mode, RingEffectRarity.A, 2)), Seconds = 6 },
        new("later") { Prepare = static () => StartSample(static mode => WinFloors(mode, 8)), Seconds = 4 },
        new("forged") { Prepare = static () => StartSample(static mode => WinFloors(mode, 15)), Seconds = 4 },
        new("given up") { Prepare = static () => StartSample(static mode => mode.GiveUp()), Seconds = 4 },
    ];

    private static PlayerDungeonRing Run => PlayerService.DungeonService.RingRun!;

    protected override Node Build()
    {
        if (ManagerModeBase.Instance is not ManagerModeDungeonRing mode)
        {
            return new Box();
        }

        dungeonRingInteractUI = new DungeonRingInteractUI(mode);
        dungeonRingGameplayUI = new DungeonRingGameplayUI(mode) { Active = false };
        dungeonRingInteract = new Box
        {
            Active = false,
            PaletteSwap = Hues.GetPaletteSwap(Hues.Forge),
            Children =
            [
                new WindowArea { Margin = (0, HeaderHeight, 0, 0), Fill = Palette.Backdrop.WithAlpha(0xDC), Touchable = true },

                // Hides the skill bar, which would be seen between the buttons.
                new WindowArea { TopEdge = Board.TopAt(Board.FramingWithoutSkills.GroundLine), Fill = Palette.Backdrop },
                dungeonRingInteractUI,
            ],
        };
        return new Box { Children = [dungeonRingGameplayUI, dungeonRingInteract] };
    }

    protected override void Created() =>
        WorldMessenger.Sub<DungeonRingScope, RingDungeonStepMessage>(message => ShowStep(message.Step)).AddTo(this);

    /// <summary>
    /// Prepares a sample of this screen for tests and developers: opens the game mode, which then opens the screen.
    /// </summary>
    private static void StartSample(Action<ManagerModeDungeonRing> action)
    {
        PlayerService.DungeonService.OnEnterRingDungeon(heroPoint: 0, isSweep: false);
        UIService.ShowActivityHubMainMenu(playAnimation: false).Forget();
        Game.Scene.Root.After(0.1, () => Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.ring_dungeon));
        Game.Scene.Root.After(1.5, () => action((ManagerModeDungeonRing)ManagerModeBase.Instance!));
    }

    private static void StartSampleFight(ManagerModeDungeonRing mode, RingEffectRarity rarity, int modeId)
    {
        var card = Run.RingDungeonCards[0];
        (card.CardEffectRarity, card.CardModeId) = (rarity, modeId);
        mode.ChooseCard(card);
        mode.After(1, () => mode.Player?.SetImmortal(true));
    }

    private static void WinFloors(ManagerModeDungeonRing mode, int floors)
    {
        for (var i = 0; i < floors; i++)
        {
            mode.CheatFloor(Run.RingDungeonCards[i % 3], hasWon: true);
        }
    }

    private void ShowStep(RingDungeonStep step)
    {
        if (dungeonRingInteractUI is null || dungeonRingGameplayUI is null)
        {
            return;
        }

        dungeonRingInteract!.Active = step == RingDungeonStep.choose;
        dungeonRingGameplayUI.Active = step is RingDungeonStep.fight or RingDungeonStep.rest;
        switch (step)
        {
            case RingDungeonStep.choose:
                dungeonRingInteractUI.InitData();
                break;
            case RingDungeonStep.fight or RingDungeonStep.rest:
                dungeonRingGameplayUI.InitData();
                break;
            case RingDungeonStep.result:
                Add(new DungeonRingResult((ManagerModeDungeonRing)ManagerModeBase.Instance!));
                break;
        }
    }
}
