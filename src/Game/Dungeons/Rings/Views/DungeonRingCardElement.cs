using System.Globalization;
using Effect;
using Gameplay.Dungeon;
using SkiaSharp;

namespace UI;

/// <summary>A card of the ring dungeon, with its effect and its fight.</summary>
public sealed class DungeonRingCardElement : BaseButtonUI
{
    private const float HopTime = 0.12f;
    private static readonly SKColor DungeonEffectColor = new(0xFF8CD4FF);
    private static readonly TextStyle EffectStyle = TextStyle.Strong with { Size = 30, LineHeight = 1.15f };

    private readonly Node selectedObj = new()
    {
        Fill = Palette.Cream,
        CornerRadius = 42,
        Floats = true,
        Anchor = Anchor.Fill,
        Margin = -8,
        Order = -1,
        Visible = false,
    };
    private readonly Picture tick = new("icon_menu/check")
    {
        Size = 64, Floats = true, Anchor = Anchor.TopRight, Offset = new Vector2(14, -14), Order = 2, Visible = false,
    };

    public DungeonRingCardElement(RingDungeonCardData card)
    {
        Card = card;
        var isRing = card.CardType == RingDungeonEnhanceType.enhance_reward;
        var difficulty = PlayerService.DungeonService.RingConfig.GetRingDifficultMode(card.CardEffectRarity);
        var mode = string.Format(CultureInfo.InvariantCulture, LocalizeConstant.RING_DUNGEON_MODE_NAME, difficulty, card.CardModeId);
        Padding = 0;
        Align = Anchor.Fill;
        Children =
        [
            selectedObj,
            tick,
            new Box
            {
                Grow = 1,
                CornerRadius = 34,
                Fill = Palette.Ink,
                Padding = 6,
                Children =
                [
                    new Column
                    {
                        CornerRadius = 28,
                        Fill = Palette.Row,
                        Children =
                        [
                            new Picture(isRing ? "dungeons/card_ring" : "dungeons/card_hero") { Height = 424, Fit = PictureFit.Stretch },
                            new Column
                            {
                                Padding = (10, 18, 10, 20),
                                Gap = 8,
                                Children =
                                [
                                    new Label(
                                        Text(isRing ? LocalizeConstant.RING_EFFECTS : LocalizeConstant.DUNGEON_EFFECTS),
                                        TextStyle.Strong with { Size = 28 })
                                    {
                                        Color = isRing ? Palette.Gold : DungeonEffectColor,
                                        Align = TextAlign.Center,
                                    },
                                    new Label(Describe(card.CardEffect.Effect), EffectStyle)
                                    {
                                        Align = TextAlign.Center,
                                        Wraps = true,
                                        MaxLines = 3,
                                        Height = 106,
                                    },
                                    new Node { Height = 3, Fill = Palette.Edge, Margin = (24, 2) },
                                    new Picture(LoadSpriteService.LoadRingDungeonModeImage(difficulty, card.CardModeId))
                                    {
                                        Size = 76,
                                        Anchor = Anchor.Top,
                                    },
                                    new Label(Text(mode), TextStyle.Secondary)
                                    {
                                        Align = TextAlign.Center,
                                        Wraps = true,
                                        MaxLines = 2,
                                        Height = 70,
                                    },
                                ],
                            },
                        ],
                    },
                ],
            },
            new Picture(LoadSpriteService.LoadRankRaritySprite((RarityEnum)(card.CardEffectRarity + 1)))
            {
                Size = 84, Floats = true, Anchor = Anchor.TopLeft, Margin = (12, 14, 0, 0), Order = 2,
            },
        ];
    }

    public RingDungeonCardData Card { get; }

    /// <summary>
    /// Returns the special name that an effect has in the ring dungeon, or null if it has its usual name. Additional time
    /// for boss fights has a special name, because it counts for all floors there.
    /// </summary>
    public static string? GetEffectNameInRingDungeon(EffectData effect) =>
        effect.EffectType == EffectType.boss_battle_time ? Text(LocalizeConstant.RING_DUNGEON_FLOOR_TIME) : null;

    public void SetSelecting(bool isSelected)
    {
        if (isSelected && !tick.Visible)
        {
            // The animation ends at scale 1, as the text would be blurred at any other scale.
            Animate().ScaleTo(1.05f, HopTime, Ease.Out).ScaleTo(1, HopTime);
        }
        else if (!isSelected)
        {
            Scale = Vector2.One;
        }

        selectedObj.Visible = tick.Visible = isSelected;
    }

    private static string Describe(EffectData effect) =>
        GetEffectNameInRingDungeon(effect) is { } name ? $"{name} {effect.GetSignedValue()}" : effect.GetDescription();
}
