using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Claims the quests of the diary, and its gifts.</summary>
    public Habit ClaimDiary { get; } = new(FeatureType.diary, static () =>
    {
        var diary = PlayerService.DiaryService;
        foreach (var day in diary.GetDayIndexs().Where(diary.IsQuestsInDayClaimable))
        {
            diary.ClaimQuest(day);
        }

        foreach (var gift in diary.BonusRewards)
        {
            diary.ClaimBonusReward(gift.RequiredCount);
        }
    });

    /// <summary>Claims the quests of the battle pass, and its free rewards.</summary>
    public Habit ClaimBattlePass { get; } = new(FeatureType.battle_pass, static () =>
    {
        var battlePass = PlayerService.BattlePassService;
        foreach (var quest in battlePass.GetAllPlayerQuests())
        {
            battlePass.OnClaimQuest(quest.QuestId);
        }

        for (var level = 1; level <= battlePass.GetLevel(); level++)
        {
            battlePass.OnClaimBattlePassReward(level, isPremium: false);
        }
    });
}
