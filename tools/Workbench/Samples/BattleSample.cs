using Character;
using Effect;
using Gameplay;
using Gameplay.Campaign;
using Gameplay.Mode;
using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;

namespace Workbench;

/// <summary>Shows the running campaign, with buttons for rare events.</summary>
public sealed class BattleSample : Box
{
    private const int FirstHero = 101;
    private const int HeroCount = 12;
    private bool isSheetOpen;

    private static CharacterBridge? Hero => ManagerModeBase.Instance?.Player;

    protected override Node Build() => new Column
    {
        Padding = 24,
        Gap = 16,
        Align = Anchor.FillBottom,
        Anchor = Anchor.FillBottom,
        Children =
        [
            new Row
            {
                Gap = 16,
                Children =
                [
                    MakeButton("Hero", EquipNextHero),
                    MakeButton("Buff", static () => Hero?.CharacterEffectBridge.ActiveEffect(
                        EffectData.OfStat(StatType.attack_speed, 1) with { EffectDuration = 3 },
                        new EffectGiver(EffectGiverType.lasting, 0))),
                    MakeButton("Defeat", static () => Hero?.CharacterStatsBridge.ChangeHealth(
                        isAdd: false, Hero.CharacterStatsBridge.CurrentHealth)),
                    MakeButton("Train", static () => Train(StatType.attack, StatType.health)),
                ],
            },
            new Row
            {
                Gap = 16,
                Children =
                [
                    MakeButton("Boss", static () => WorldMessenger.Pub<CampaignScope, ClickFightBossMessage>(default)),
                    MakeButton("Map", static () => GoToStage(CampaignHelper.CalculateCampaignLevel(1, NextMap, 1))),
                    MakeButton("Sheet", () =>
                    {
                        isSheetOpen = !isSheetOpen;
                        Game.World.Camera.Reframe(isSheetOpen ? 800 : 1308, isSheetOpen ? 1 : 1.45f, 0.25f);
                    }),
                    MakeButton("Speed", static () => Clock.Scale = Clock.Scale > 1 ? 1 : 2),
                ],
            },
        ],
    };

    protected override void Created() => Singleton.Of<GameplayModeController>().InitializeActive().Forget();

    private static int NextMap =>
        (CampaignHelper.SplitStageId(PlayerService.CampaignService.GetCurrentStage()).Map % CampaignConstant.LevelMax) + 1;

    private static void EquipNextHero()
    {
        var service = PlayerService.HeroService;
        var nextHero = FirstHero + ((service.GetHeroUsing() - FirstHero + 1) % HeroCount);
        service.OnEarnNewHero(nextHero);
        service.OnEquipHero(nextHero);
    }

    private static void Train(params ReadOnlySpan<StatType> stats)
    {
        var service = PlayerService.PlayerStatsService;
        foreach (var stat in stats)
        {
            service.CheatStatLevel(stat, service.GetStatLevel(stat) * 2);
        }
    }

    private static void GoToStage(int stage)
    {
        PlayerService.CampaignService.CheatState(stage);
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign);
    }

    private static Button MakeButton(string text, Action onClick) =>
        new(ButtonStyle.Blue, text) { Grow = 1, Height = 96, Clicked = onClick };
}
