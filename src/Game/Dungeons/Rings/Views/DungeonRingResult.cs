using Gameplay;
using Gameplay.Mode.Dungeon;
using Ring;
using Sound;

namespace UI;

/// <summary>The result of a run through the ring dungeon, with its ring.</summary>
public sealed class DungeonRingResult : Box
{
    private readonly AudioClipName sound;

    /// <param name="mode">The dungeon, whose run is over.</param>
    public DungeonRingResult(ManagerModeDungeonRing mode)
    {
        var (run, result) = (mode.FinishedRun!, mode.Result);
        var isClear = result == RingBattleResult.clear;
        sound = isClear ? AudioClipName.congratulation : AudioClipName.reward;
        var ring = run.RingCreating;
        var card = new RingItemElement(250) { Anchor = Anchor.Top };
        card.SetPicture(LoadSpriteService.LoadRingIcon(ring.RingSkillId), ring.Rarity);
        card.Scale = new Vector2(0.3f);
        card.Animate().Delay(0.25f).ScaleTo(1, 0.35f, Ease.Back);
        var processUI = new DungeonRingProcessUI { Margin = (0, 4) };
        processUI.UpdateStage(isClear ? run.CurrentFloor : run.CurrentFloor - 1, isOver: true);
        Anchor = Anchor.FillWidth;
        Height = Canvas.Height;
        PaletteSwap = Hues.GetPaletteSwap(Hues.Forge);
        Children =
        [
            new WindowArea { Touchable = true, Order = -3 },
            new RayBackground(Hues.Forge) { Order = -2 },
            new Banner(Text(result switch
            {
                RingBattleResult.clear => LocalizeConstant.RING_FORGED,
                RingBattleResult.give_up => LocalizeConstant.RING_GIVEN_UP,
                _ => $"{result}",
            }), Hues.Forge, isGrey: !isClear)
            {
                Anchor = Anchor.FillTop,
                Margin = (0, 150, 0, 0),
            },
            new Column
            {
                Anchor = Anchor.FillTop,
                Margin = (70, 430, 70, 0),
                Gap = 12,
                Children =
                [
                    new Label(Text(LocalizeConstant.RING_KEPT), TextStyle.Message with { Outline = 0.11f })
                    {
                        Align = TextAlign.Center,
                        Active = !isClear,
                    },
                    card,
                    new Label(LocalizeService.GetLocalizeResourceName(ResourceType.ring, ring.RingSkillId), TextStyle.Title)
                    {
                        Align = TextAlign.Center,
                    },
                    new Row
                    {
                        Gap = 18,
                        Anchor = Anchor.Top,
                        Children =
                        [
                            new Label(Text($"{ring.Rarity}"), TextStyle.Title) { Color = RarityService.GetTextColor(ring.Rarity) },
                            new Label(Text(LocalizeConstant.LV_X, ring.Level), TextStyle.Title),
                        ],
                    },
                    processUI,
                    new RingEffectList(LocalizeConstant.WHAT_IT_DOES, ring.GetEffects()),
                    new MainButton(ButtonStyle.Gold, Text(LocalizeConstant.CLAIM))
                    {
                        Width = 540,
                        Anchor = Anchor.Top,
                        Margin = (0, 14, 0, 0),
                        Clicked = static () => Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign),
                    },
                ],
            },
        ];
    }

    protected override void Created() => Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(sound));
}
