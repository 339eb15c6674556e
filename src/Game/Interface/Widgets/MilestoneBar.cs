namespace UI;

/// <summary>A progress bar with a gift at each of its marks.</summary>
/// <remarks>The owner calls <see cref="UpdateData"/> at first, and after each progress and each claim.</remarks>
public sealed class MilestoneBar : Column, ISampled
{
    private const float BarHeight = 30;
    private const float BarTop = DiaryBonusRewardProcessUI.MarkTop + ((ProcessMilestoneUI.MarkSize - BarHeight) / 2);

    private readonly IReadOnlyList<BonusReward> gifts;
    private readonly Func<int, bool> isClaimed;
    private readonly bool isEvenlySpaced;
    private readonly DiaryBonusRewardProcessUI[] milestones;
    private readonly ProgressBar slider = new(BarStyle.Gold)
    {
        Height = BarHeight,
        Anchor = Anchor.FillTop,
        Margin = (0, BarTop, 0, 0),
    };

    private readonly NumberLabel countTxt = new(TextStyle.Heading with { Color = Palette.Gold });

    /// <param name="gifts">The gifts in their order. The bar ends at the last one.</param>
    /// <param name="isClaimed">Whether the gift at a count was claimed.</param>
    /// <param name="claim">Called with the count of a gift when the player claims it.</param>
    /// <param name="title">A title that says what is counted. Without it, the count isn't shown either.</param>
    /// <param name="isEvenlySpaced">Whether all marks have the same distance. Needed if some would overlap otherwise.</param>
    public MilestoneBar(IReadOnlyList<BonusReward> gifts, Func<int, bool> isClaimed, Action<int> claim, string title = "",
        bool isEvenlySpaced = false)
    {
        (this.gifts, this.isClaimed, this.isEvenlySpaced) = (gifts, isClaimed, isEvenlySpaced);
        Background = "ui/well";
        Padding = (24, 18, 24, 12);
        Gap = 12;
        milestones = [.. gifts.Select(gift => new DiaryBonusRewardProcessUI(gift, () => claim(gift.RequiredCount))
        {
            Anchor = Anchor.At(GetPosition(gift.RequiredCount), 0.5f),
        })];
        Children =
        [
            new Row
            {
                Active = title.Length > 0,
                Children = [new Label(title, TextStyle.Row) { Color = Palette.Secondary, Grow = 1 }, countTxt],
            },
            new Box { Margin = (26, 0, 60, 0), Children = [slider, .. milestones] },
        ];
    }

    public static Node MakeSample()
    {
        ResourceItem[] rewards =
        [
            new(ResourceType.money, (int)MoneyType.exp_shard, 5), new(ResourceType.money, (int)MoneyType.gem, 50),
            new(ResourceType.money, (int)MoneyType.zodiac_ticket, 2), new(ResourceType.gacha_chest, 1, 1),
            new(ResourceType.item_random, (int)RarityEnum.legendary, 1),
        ];
        return new Column
        {
            Gap = 30,
            Children =
            [
                Make("", 27, 10, 25, 40, 55, 70),
                Make("Days you came", 13, 3, 6, 9, 12, 14),
                Make("This season", 0, 300, 700, 1200, 1800, 2400),
            ],
        };

        MilestoneBar Make(string title, int reachedCount, params int[] counts)
        {
            var bar = new MilestoneBar(
                [.. counts.Zip(rewards, static (count, reward) => new BonusReward(count, [reward]))],
                count => count == counts[0] && reachedCount > 0, static _ => { }, title, isEvenlySpaced: counts[^1] < 20);
            bar.UpdateData(reachedCount);
            return bar;
        }
    }

    /// <summary>Updates the count that the player has reached. The bar moves there.</summary>
    public void UpdateData(int reachedCount)
    {
        countTxt.Set(reachedCount);
        slider.GlideTo(GetPosition(reachedCount));
        for (var i = 0; i < milestones.Length; i++)
        {
            milestones[i].UpdateData(reachedCount, isClaimed(gifts[i].RequiredCount));
        }
    }

    /// <summary>Returns the position of a count on the bar, from 0 to 1.</summary>
    private float GetPosition(int reachedCount)
    {
        if (!isEvenlySpaced || reachedCount >= gifts[^1].RequiredCount)
        {
            return Math.Min((float)reachedCount / gifts[^1].RequiredCount, 1);
        }

        var passedCount = gifts.Count(gift => gift.RequiredCount <= reachedCount);
        var previousCount = passedCount == 0 ? 0 : gifts[passedCount - 1].RequiredCount;
        var passedShare = (float)(reachedCount - previousCount) / (gifts[passedCount].RequiredCount - previousCount);
        return (passedCount + passedShare) / gifts.Count;
    }
}
