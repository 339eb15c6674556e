namespace BattlePass;

/// <summary>All levels of the battle pass, side by side. The last one stays visible while the others scroll.</summary>
public sealed class BattlePassScrollerReward : Row
{
    /// <summary>
    /// The height. The list of quests has the same, so that the modal keeps its size when the tab changes.
    /// </summary>
    public const float ScrollerHeight = FreeTrackTop + BattlePassRewardElement.TrackTitleHeight + BattlePassReward.CardHeight + 18;

    private const float FreeTrackTop =
        BattlePassRewardElement.TrackTitleHeight + BattlePassReward.CardHeight + BattlePassRewardElement.ProgressLineHeight;

    private const float ScrollTime = 0.75f;

    private readonly BattlePassRewardElement[] elements;
    private readonly ScrollView scrollList = new() { IsHorizontal = true, IsVertical = false, HasBar = false, Grow = 1 };

    public BattlePassScrollerReward()
    {
        var rewards = PlayerService.BattlePassService.GetBattlePassRewardOfCurrentSeason();
        elements = [.. rewards.Select(row => new BattlePassRewardElement(row, isSeparate: row == rewards[^1]))];

        // The buttons to claim rewards reach below the cards.
        scrollList.Content = new Row { Align = Anchor.TopLeft, Padding = (0, 0, 0, 18), Children = elements[..^1] };
        Gap = 12;
        Height = ScrollerHeight;
        Align = Anchor.TopLeft;
        Children =
        [
            new Box
            {
                Grow = 1,
                Children =
                [
                    scrollList,
                    new BattlePassHeaderReward { Anchor = Anchor.TopLeft, Margin = (8, 0, 0, 0) },
                    new Label(Text(LocalizeConstant.FREE), TextStyle.Strong)
                    {
                        Color = Palette.Secondary,
                        Anchor = Anchor.TopLeft,
                        Margin = (8, FreeTrackTop, 0, 0),
                    },
                ],
            },
            new Box
            {
                Fill = Palette.Gold,
                CornerRadius = 26,
                Padding = 4,
                Margin = (0, -4, 0, 0),
                Children =
                [
                    new Box
                    {
                        Fill = Palette.Edge,
                        CornerRadius = 22,
                        Padding = (4, 0, 4, 10),
                        Children =
                        [
                            elements[^1],
                            new Label(Text(LocalizeConstant.LAST_LEVEL), TextStyle.Strong with { Size = 27 })
                            {
                                Anchor = Anchor.Top,
                                Align = TextAlign.Center,
                                Margin = (4, 8, 4, 0),
                            },
                        ],
                    },
                ],
            },
        ];
        InitData();
    }

    /// <summary>Shows the player's level, and which rewards can be claimed now.</summary>
    public void InitData() => Array.ForEach(elements, static element => element.InitData());

    /// <summary>Scrolls to the first level with something to claim, or else to the current one.</summary>
    public void PlayAnim()
    {
        var level = PlayerService.BattlePassService.GetFirstRewardClaimableAtLevel();
        scrollList.ScrollTo(PositionOf(level + 2), 0);
        scrollList.ScrollTo(PositionOf(level), ScrollTime);

        static Vector2 PositionOf(int level) => new((level - 1) * BattlePassRewardElement.CardWidth, 0);
    }
}
