namespace IdleReward;

/// <summary>A panel with idle rewards: the gold is large, everything else is on cards below it.</summary>
internal sealed class IdleRewardPanel : ModalPanel
{
    private const float CardSize = 155;
    private const float MaxVisibleRows = 6.5f;

    private static readonly TextStyle GoldStyle = TextStyle.Title with { Size = 60 };

    private readonly ModuleShowItemRewards moduleShowItemRewards = new() { CellSize = CardSize, Gap = 16, Align = Anchor.TopLeft };
    private readonly Label idleTxt = new(TextStyle.Message) { Align = TextAlign.Center, Wraps = true, Margin = (30, 0) };
    private readonly Label goldRewardValueTxt = new(GoldStyle) { Grow = 1 };
    private readonly Label idleGoldPerMinTxt = new(TextStyle.Secondary with { Size = 32 });
    private readonly Row goldObj;
    private readonly ScrollView scrollRect;

    /// <param name="title">The title.</param>
    /// <param name="buttons">The buttons at the bottom.</param>
    public IdleRewardPanel(string title, params Node[] buttons)
        : base(title)
    {
        TitleIcon = "icon_menu/idle_reward";
        Children =
        [
            idleTxt,
            goldObj = new Row
            {
                Background = "ui/well",
                Height = 164,
                Padding = (30, 0, 34, 0),
                Gap = 26,
                Children =
                [
                    new GlowingIcon("icon_currency/gold", Palette.Gold.WithAlpha(0x70), 112),
                    goldRewardValueTxt,
                    idleGoldPerMinTxt,
                ],
            },
            scrollRect = new ScrollView
            {
                FadesEdges = true,
                MaxHeight = MaxVisibleRows * (CardSize + 16),
                Content = moduleShowItemRewards,
            },
            new Row { Gap = 24, Margin = (0, 16, 0, 0), Align = Anchor.Middle, Children = buttons },
        ];
    }

    /// <summary>The text above the rewards.</summary>
    public string Message
    {
        set => idleTxt.Text = value;
    }

    /// <summary>Shows rewards. Without any, only the text and the buttons are left.</summary>
    /// <param name="rewards">The rewards.</param>
    /// <param name="minutes">
    /// The minutes that are rewarded, to show the gold per minute, or 0 to leave that out.
    /// </param>
    public void ShowRewards(IReadOnlyList<ResourceItem> rewards, double minutes)
    {
        var gold = rewards.FirstOrDefault(static item =>
            item is { ResourceType: ResourceType.money, ResourceId: (int)MoneyType.gold });
        goldObj.Active = gold is not null;
        if (gold is not null)
        {
            goldRewardValueTxt.Text = gold.ResourceBigNumber.RoundDown().GetValueTextInNormal(false);
            idleGoldPerMinTxt.Active = minutes > 0;
            idleGoldPerMinTxt.Text = Text(
                LocalizeConstant.IDLE_REWARD_RATE_X, (gold.ResourceBigNumber * (1 / Math.Max(minutes, 1))).GetValueTextInNormal(true));
        }

        var otherRewards = rewards.Where(item => item != gold)
            .OrderByDescending(static item => RarityService.GetRarity(item.ResourceType, item.ResourceId)).ToList();
        scrollRect.Active = otherRewards.Count > 0;
        moduleShowItemRewards.InitData(otherRewards, isShowPreview: true);
        moduleShowItemRewards.PopIn(0.2f);
    }
}
