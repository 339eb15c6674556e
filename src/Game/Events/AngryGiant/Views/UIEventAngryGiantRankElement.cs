namespace EventAngryGiant;

/// <summary>
/// A row of the ranking: the position of a bot or the player, and the rank that it gives at the end of the season. The
/// first three positions also show their rewards.
/// </summary>
public sealed class UIEventAngryGiantRankElement : Row
{
    private const int LastMedalPosition = 3;

    private static readonly TextStyle BotStyle = TextStyle.Heading;
    private static readonly TextStyle PlayerStyle = BotStyle with { Color = Palette.Gold };

    // The position in the ranking: a medal for the first three, and a number for all others.
    private readonly Picture rankIcon = new() { Size = 78 };
    private readonly NumberLabel rankTxt = new(TextStyle.Strong with { Size = 28 }) { Anchor = Anchor.At(65 / 128f, 57 / 128f) };
    private readonly Label nameTxt = new(TextStyle.Heading) { Grow = 1, MaxLines = 1 };
    private readonly NumberLabel trophyTxt = new(BotStyle);
    private readonly Picture promotionIcon = new() { Size = 52 };

    // The rank that this position gives for the next season.
    private readonly Picture rankTypeIcon = new() { Size = 76 };
    private readonly BaseButtonUI rewardChestBtn;
    private readonly Picture rewardChestIcon = new() { Size = 88 };
    private IReadOnlyList<ResourceItem> rewards = [];

    public UIEventAngryGiantRankElement()
    {
        rewardChestBtn = new BaseButtonUI
        {
            Width = 92,
            Clicked = () => UIService.ShowPreviewReward(rewards),
            Children = [rewardChestIcon],
        };
        Grow = 1;
        Padding = (18, 0, 18, 8);
        Gap = 18;
        Children =
        [
            new Box { Size = 78, Children = [rankIcon, rankTxt] },
            nameTxt,
            new Row
            {
                Width = 190,
                Gap = 12,
                Children = [new Picture(LoadSpriteService.LoadCurrencyIcon(MoneyType.trophy)) { Size = 56 }, trophyTxt],
            },
            promotionIcon,
            rankTypeIcon,
            new Box { Width = 92, Children = [rewardChestBtn] },
        ];
    }

    /// <summary>Shows an entry of the ranking.</summary>
    public void InitData(PlayerEventAngryGiantBot entry, EventAngryGiantRankType rank)
    {
        var positionData = PlayerService.EventService.EventAngryGiantService.GetRankPositionData(entry.RankNumber);
        var hasMedal = entry.RankNumber <= LastMedalPosition;
        Background = entry.IsPlayer ? "ui/row_highlight" : "ui/row";
        rankIcon.Key = LoadSpriteService.LoadAngryGiantPositionIcon($"{Math.Min(entry.RankNumber, LastMedalPosition + 1)}");
        rankTxt.Active = !hasMedal;
        rankTxt.Set(entry.RankNumber);
        nameTxt.Text = entry.IsPlayer ? PlayerService.PlayerAuthService.GetPlayerName() : entry.BotName;
        trophyTxt.Set(entry.CurrentTrophy);
        trophyTxt.Style = entry.IsPlayer ? PlayerStyle : BotStyle;
        promotionIcon.Key = positionData.Promotion switch
        {
            EventAngryGiantPromotion.promote => "icon_menu/arrow_up",
            EventAngryGiantPromotion.demote => "icon_menu/arrow_down",
            _ => "icon_menu/equal",
        };
        rankTypeIcon.Key = LoadSpriteService.LoadAngryGiantRankIcon(EventAngryGiantService.GetNextRank(rank, positionData.Promotion));
        rewards = positionData.Rewards;
        rewardChestBtn.Active = hasMedal;
        rewardChestIcon.Key = hasMedal ? LoadSpriteService.LoadAngryGiantChestIcon($"{entry.RankNumber}") : "";
    }
}
