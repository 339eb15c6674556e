using Direction;
using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;
using SkiaSharp;
using UnlockFeature;

[assembly: ActivityView<ActivityCampaignLose>(ActivityType.activity_campaign_lose)]

namespace UI;

/// <summary>Says that a battle is lost, and offers ways to make the hero stronger.</summary>
public sealed class ActivityCampaignLose : Activity
{
    private const float ShowTime = 10;

    private static readonly TextStyle Heading = TextStyle.Strong with { Size = 38 };
    private static readonly SKColor ShadeColor = Palette.Backdrop.WithAlpha(0xB3);

    public override IReadOnlyList<Sample> Samples => [new("all ways") { Seconds = 0.6 }];

    // The view closes by itself, because the battle continues behind it and the player may be away.
    public override void DidEnter() => After(ShowTime, Close, realTime: true);

    protected override Node Build() => new Box
    {
        Anchor = Anchor.FillWidth,
        Height = Canvas.Height,
        Children =
        [
            new WindowArea { Fill = ShadeColor, Touchable = true },
            new Banner(Text(LocalizeConstant.LOSE), isGrey: true) { Anchor = Anchor.FillTop, Margin = (0, 300, 0, 0) },
            new Panel("modal_panel")
            {
                PaletteSwap = Hues.GetPaletteSwap(Hues.Home),
                Width = 930,
                Padding = (ModalPanel.SidePadding, 40, ModalPanel.SidePadding, 44),
                Gap = 20,
                Anchor = Anchor.Top,
                Margin = (0, 612, 0, 0),
                Children =
                [
                    new Row
                    {
                        Height = 80,
                        Children =
                        [
                            new Label(Text(LocalizeConstant.LOSE_TIP), Heading) { Grow = 1 },
                            new CloseActivityButtonUI(ActivityType.activity_campaign_lose),
                        ],
                    },
                    MakeTip(DirectionType.enhance_stat, "stat_type/attack", LocalizeConstant.MENU_TRAINING,
                        LocalizeConstant.LOSE_TIP_TRAINING),
                    MakeTip(DirectionType.summon, "icon_gacha_chest/summon", LocalizeConstant.WAY_SUMMON,
                        LocalizeConstant.LOSE_TIP_SUMMON, new ButtonVisibility(FeatureType.shop)),
                    MakeTip(DirectionType.dungeon, "icon_menu/dungeon", LocalizeConstant.WAY_DUNGEON,
                        LocalizeConstant.LOSE_TIP_DUNGEON, new ButtonVisibility(FeatureType.dungeon)),
                ],
            },
        ],
    };

    // Closes when the boss is beaten after all, because the tips are out of date then.
    protected override void Created() => WorldMessenger.Sub<CampaignScope, BossWinMessage>(Close).AddTo(this);

    private static OfferRow MakeTip(DirectionType direction, string icon, string name, string detail, params Component[] parts)
    {
        var style = direction == DirectionType.enhance_stat ? ButtonStyle.Green : ButtonStyle.Blue;
        return new OfferRow(icon, Text(name), Text(detail), new BaseButtonUI(style, Text(LocalizeConstant.GO))
        {
            Clicked = () => GoTo(direction).Forget(),
        }, height: 190)
        {
            Components = parts,
        };
    }

    private static void Close() => UIService.CloseActivityAsync(ActivityType.activity_campaign_lose).Forget();

    private static async Task GoTo(DirectionType direction)
    {
        await UIService.CloseActivityAsync(ActivityType.activity_campaign_lose);
        Singleton.Of<DirectionService>().GotoFeature(direction, -1);
    }
}
