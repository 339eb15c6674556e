/*
 * Presents the outcome of an automatic run by overriding the parts that ModalMinigameClearFloor
 * leaves open. The base class still builds the panel and plays the sound, but the title, button
 * text, rewards and floor label come from here, fed by the AutoRewardData in the modal's first
 * argument rather than by the mini game service. Closing hands control back to the opener through
 * that data's OnClose.
 */
using MiniGame;

[assembly: ModalView<ModalMiniGameAutoRewards>(ModalType.modal_mini_game_auto_rewards, IsQueued = true)]

namespace MiniGame;

/// <summary>Shows the result of opening webs automatically: the first and the last floor, and all rewards.</summary>
public sealed class ModalMiniGameAutoRewards : ModalMinigameClearFloor
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("six floors", new AutoRewardData(15, 21,
        [
            new ResourceItem(ResourceType.money, (int)MoneyType.ore, 540),
            new ResourceItem(ResourceType.money, (int)MoneyType.exp_shard, 41),
            new ResourceItem(ResourceType.money, (int)MoneyType.mini_game_torch, 9),
            new ResourceItem(ResourceType.money, (int)MoneyType.mini_game_magic_wand, 4),
            new ResourceItem(ResourceType.money, (int)MoneyType.elder_stone, 3),
        ], static () => { })),
        new("nothing", new AutoRewardData(15, 15, [], static () => { })),
    ];

    protected override string Title => Text(LocalizeConstant.TOWER_AUTO_DONE);

    protected override string ButtonText => Text(LocalizeConstant.GO_ON);

    /// <summary>
    /// The base class splits this list: in the first sample 9 torches and 4 wands go to the tool
    /// boxes, and the other three entries to the item list.
    /// </summary>
    protected override IReadOnlyList<ResourceItem> Rewards => Data.Rewards;

    /// <summary>
    /// The opener must pass an AutoRewardData first, and Initialize in the base class already reads
    /// it through Rewards.
    /// </summary>
    private AutoRewardData Data => (AutoRewardData)Args[0];

    /// <summary>
    /// Replaces the base version without calling it, so MiniGameNextStage is not published from
    /// here.
    /// </summary>
    public override void DidPopExit() => Data.OnClose();

    /// <summary>
    /// Without rewards, the arrow between two floors gives way to the current floor and a message.
    /// </summary>
    protected override Node MakeFloorLabel() => Data.Rewards.Count == 0 ? MakeNoRewardsMessage() : new Row
    {
        Gap = 30,
        Align = Anchor.Middle,
        Children =
        [
            MakeFloorBox(Data.OldFloor, Palette.Secondary),
            new Picture("ui/arrow") { Width = 72 },
            MakeFloorBox(Data.CurrentFloor, Palette.Gold),
        ],
    };

    private Column MakeNoRewardsMessage() => new()
    {
        Gap = 40,
        Children =
        [
            MakeFloorBox(Data.CurrentFloor, Palette.Gold),
            new GlowingIcon("icon_expedition/tower", Palette.RewardGlow, 300) { Anchor = Anchor.Top, Margin = (0, 60) },
            new Label(Text(LocalizeConstant.TOWER_AUTO_NOTHING), TextStyle.Message with { Outline = 0.13f })
            {
                Align = TextAlign.Center,
                Wraps = true,
            },
        ],
    };

    private static Box MakeFloorBox(int floor, SkiaSharp.SKColor color) => new()
    {
        Width = 300,
        Height = 96,
        Anchor = Anchor.Top,
        Background = "ui/well",
        Padding = (20, 0),
        Children =
        [
            new Label(Text(LocalizeConstant.FLOOR_X, floor), TextStyle.Heading) { Color = color, Align = TextAlign.Center },
        ],
    };
}
