namespace UI;

/// <summary>A bar that fills, with a gift at each of its marks.</summary>
/// <remarks>Its owner calls <see cref="UpdateData"/> at first, and after each progress and each claim.</remarks>
public sealed class MilestoneBar : Column, ISampled
{
    private const float BarHeight = 30;
    private const float BarTop = DiaryBonusRewardProcessUI.MarkTop + ((ProcessMilestoneUI.MarkSize - BarHeight) / 2);

    private readonly IReadOnlyList<BonusReward> gifts;
    private readonly Func<int, bool> isClaimed;
    private readonly bool isEven;
    private readonly DiaryBonusRewardProcessUI[] marks;
    private readonly ProgressBar slider = new(BarStyle.Gold)
    {
        Height = BarHeight,
        Anchor = Anchor.FillTop,
        Margin = (0, BarTop, 0, 0),
    };

    private readonly NumberLabel count = new(TextStyle.Heading with { Color = Palette.Gold });

    /// <param name="gifts">The gifts in their order. The bar ends at the last one.</param>
    /// <param name="isClaimed">Whether the gift at a count was claimed.</param>
    /// <param name="claim">Called with the count of a gift when the player claims it.</param>
    /// <param name="title">What is counted. Without it, the count is not written either.</param>
    /// <param name="isEven">Whether all marks have the same distance, for those that would overlap otherwise.</param>
    public MilestoneBar(IReadOnlyList<BonusReward> gifts, Func<int, bool> isClaimed, Action<int> claim, string title = "",
        bool isEven = false)
    {
        (this.gifts, this.isClaimed, this.isEven) = (gifts, isClaimed, isEven);
        Background = "ui/well";
        Padding = (24, 18, 24, 12);
        Gap = 12;
        marks = [.. gifts.Select(gift => new DiaryBonusRewardProcessUI(gift, () => claim(gift.Require))
        {
            Anchor = Anchor.At(PlaceOf(gift.Require), 0.5f),
        })];
        Children =
        [
            new Row
            {
                Active = title.Length > 0,
                Children = [new Label(title, TextStyle.Row) { Color = Palette.Soft, Grow = 1 }, count],
            },
            new Box { Margin = (26, 0, 60, 0), Children = [slider, .. marks] },
        ];
    }

    public static Node MakeSample()
    {
        ResourceItem[] things =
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

        MilestoneBar Make(string title, int reached, params int[] at)
        {
            var bar = new MilestoneBar(
                [.. at.Zip(things, static (mark, thing) => new BonusReward(mark, [thing]))], mark => mark == at[0] && reached > 0,
                static _ => { }, title, isEven: at[^1] < 20);
            bar.UpdateData(reached);
            return bar;
        }
    }

    /// <summary>Updates how far the player has come. The bar moves there.</summary>
    public void UpdateData(int reached)
    {
        count.Set(reached);
        slider.GlideTo(PlaceOf(reached));
        for (var i = 0; i < marks.Length; i++)
        {
            marks[i].UpdateData(reached, isClaimed(gifts[i].Require));
        }
    }

    /// <summary>Returns the position of a count on the bar, from 0 to 1.</summary>
    private float PlaceOf(int reached)
    {
        if (!isEven || reached >= gifts[^1].Require)
        {
            return Math.Min((float)reached / gifts[^1].Require, 1);
        }

        var passed = gifts.Count(gift => gift.Require <= reached);
        var last = passed == 0 ? 0 : gifts[passed - 1].Require;
        return (passed + ((float)(reached - last) / (gifts[passed].Require - last))) / gifts.Count;
    }
}
