namespace UI;

/// <summary>One gift of a <see cref="MilestoneBar"/> above its mark.</summary>
public sealed class DiaryBonusRewardProcessUI : Column
{
    /// <summary>The distance between the top of the node and the mark.</summary>
    public const float MarkTop = GiftSize + GapBelowGift;

    private const float GiftSize = 104;
    private const float GapBelowGift = 8;

    private readonly DiaryBonusRewardUI rewardUI = new(GiftSize) { Anchor = Anchor.Top };
    private readonly ProcessMilestoneUI milestoneUI = new();
    private readonly BonusReward bonus;

    /// <param name="bonus">The gift, and the count at which the player gets it.</param>
    /// <param name="claim">Called when the player claims the gift.</param>
    public DiaryBonusRewardProcessUI(BonusReward bonus, Action claim)
    {
        this.bonus = bonus;
        Gap = GapBelowGift;
        Width = GiftSize;
        Children = [rewardUI, milestoneUI];
        rewardUI.SetData(bonus.Rewards, claim);
    }

    /// <summary>Updates the count that the player has reached, and whether the gift was claimed.</summary>
    public void UpdateData(int reachedCount, bool isClaimed)
    {
        var isReached = reachedCount >= bonus.RequiredCount;
        rewardUI.UpdateData(isReached && !isClaimed, isClaimed);
        milestoneUI.SetData(bonus.RequiredCount, isReached);
    }
}
