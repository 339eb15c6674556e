using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Claims the quests of the diary, and its gifts.</summary>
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

    /// <summary>Claims the quests of the season pass, and its free rewards.</summary>
    public Habit WalkPass { get; } = new(FeatureType.battle_pass, static () =>
    {
        var pass = PlayerService.BattlePassService;
        foreach (var quest in pass.GetAllPlayerQuests())
        {
            pass.OnClaimQuest(quest.QuestId);
        }

        for (var level = 1; level <= pass.GetLevel(); level++)
        {
            pass.OnClaimBattlePassReward(level, isPremium: false);
        }
    });
}
