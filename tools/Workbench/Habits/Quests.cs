using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>What the diary pays is taken, and its gifts.</summary>
    public Habit ReadDiary { get; } = new(FeatureType.diary, static () =>
    {
        var diary = PlayerService.DiaryService;
        foreach (var day in diary.GetDayIndexs().Where(diary.IsQuestsInDayClaimable))
        {
            diary.ClaimQuest(day);
        }

        foreach (var gift in diary.BonusRewards)
        {
            diary.ClaimBonusReward(gift.Require);
        }
    });
}
