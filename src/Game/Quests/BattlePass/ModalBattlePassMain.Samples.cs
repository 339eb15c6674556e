using QuestBase;
using UnlockFeature;

namespace BattlePass;

public partial class ModalBattlePassMain
{
    private const int UnlockQuestId = 42;

    public override IReadOnlyList<Sample> Samples =>
    [
        new("new season") { Prepare = static () => PrepareSample(1, 0, isPremium: false) },
        new("level 8") { Prepare = static () => PrepareSample(8, 13, isPremium: false) },
        new("quests", 1) { Prepare = static () => PrepareSample(3, 7, isPremium: false) },
        new("premium at its end") { Prepare = static () => PrepareSample(30, 5, isPremium: true) },
    ];

    private static void PrepareSample(int level, int exp, bool isPremium)
    {
        var service = PlayerService.BattlePassService;
        if (!Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.battle_pass))
        {
            PlayerService.QuestService.CheatMainQuest(UnlockQuestId);
        }

        service.CheatLevelBp(level);
        service.CheatExp(exp);
        service.OnShowPreviewHero();
        if (isPremium)
        {
            TimeService.AddCheatTime(28 * TimeConstant.SECONDS_OF_ONE_DAY);
            service.CheatPremium();
        }

        for (var claimedLevel = 1; claimedLevel <= level - 3; claimedLevel++)
        {
            service.OnClaimBattlePassReward(claimedLevel, isPremium: false);
        }

        foreach (var (i, quest) in service.GetAllPlayerQuests().Index())
        {
            quest.QuestProgress = quest.BaseQuest!.QuestData.RequireNumber * Math.Min(i + 2, 3) / 3;
            quest.QuestState = i is 1 or 2 ? QuestState.done_not_claim : i > 4 ? QuestState.done : QuestState.doing;
        }
    }
}
