using Character;
using Gacha;
using Mastery;
using Owned;
using QuestBase;
using UnlockFeature;
using UnlockFeature.Message;

namespace Workbench;

/// <summary>Does what the chain of quests asks for, claims it, and notes what opens on the way.</summary>
internal sealed class QuestFollower
{
    // What takes a player's hand, and not the hero's, is done after this time.
    private const double HandTime = 60;

    private readonly bool summons;
    private readonly GachaType[] kinds = Enum.GetValues<GachaType>();
    private readonly OwnedItems[] things =
    [
        PlayerService.GearService.Weapons, PlayerService.GearService.Armors,
        PlayerService.SkillService.Skills, PlayerService.PetService.Pets,
    ];

    private readonly List<string> news = [];
    private double since;

    /// <param name="summons">Whether gems and ads go into summons, and the best of them is worn.</param>
    public QuestFollower(bool summons)
    {
        this.summons = summons;

        // They count from the first minute on.
        _ = Singleton.Of<UnlockFeatureService>();
        _ = PlayerService.IdleRewardService;
        WorldMessenger.Sub<UnlockNewFeatureMessage>(message => news.AddRange(message.FeatureTypes.Select(static feature => $"{feature}")));
    }

    /// <summary>What has opened since the last time.</summary>
    public string[] TakeNews()
    {
        string[] taken = [.. news];
        news.Clear();
        return taken;
    }

    /// <summary>Goes on with the present quest.</summary>
    public void Follow()
    {
        PlayerService.QuestService.DailyQuestService.ClaimAllQuest();
        RaiseHeroes();
        if (summons)
        {
            SummonAndWearTheBest();
        }

        var record = PlayerService.QuestService.GetCurrentMainQuest();
        if (record is { QuestState: QuestState.doing, BaseQuest: { } quest })
        {
            Do(record, quest.QuestData);
        }

        if (PlayerService.QuestService.IsCurrentMainQuestClaimable())
        {
            PlayerService.QuestService.ClaimMainQuest();
            since = Game.Current.Clock.Time;
        }
    }

    private static bool IsOpen(GachaType type) =>
        Singleton.Of<UnlockFeatureService>().IsUnlocked(PlayerService.GachaService.GetKind(type).Feature);

    /// <summary>Shards and stones go to the hero in battle, and its points to whatever has been learned least.</summary>
    private static void RaiseHeroes()
    {
        var (heroes, mastery) = (PlayerService.HeroService, PlayerService.MasteryService);
        var features = Singleton.Of<UnlockFeatureService>();
        while (features.IsThere(FeatureType.change_hero) && (heroes.OnEnhanceHero(heroes.GetHeroUsing()).LogicCode == LogicCode.SUCCESS ||
            heroes.OnAscensionHero(heroes.GetHeroUsing()).LogicCode == LogicCode.SUCCESS))
        {
        }

        PointBoard[] boards = !features.IsThere(FeatureType.mastery) ? []
            : MasteryService.IsAscensionOpen ? [mastery.Mastery, mastery.Ascension]
            : [mastery.Mastery];
        foreach (var board in boards)
        {
            while (board.Nodes.Nodes.Where(node => board.CanLearn(node.Id)).MinBy(node => board.Nodes.GetLevel(node.Id)) is { } next)
            {
                board.Learn(next.Id);
            }
        }
    }

    private static bool Summon(GachaType type)
    {
        var gacha = PlayerService.GachaService;
        return (gacha.GetAds(type).CanWatch && gacha.GachaByAds(type).Count > 0) |
            gacha.GachaNormal(type).LogicCode == LogicCode.SUCCESS;
    }

    private void SummonAndWearTheBest()
    {
        if (kinds.Where(IsOpen).OrderBy(PlayerService.GachaService.GetNumberOfGacha).Count(Summon) == 0)
        {
            return;
        }

        foreach (var items in things)
        {
            items.EnhanceAll();
            items.QuickEquip();
        }
    }

    private void Do(PlayerQuestBase record, QuestData quest)
    {
        switch (quest)
        {
            case { QuestTarget: QuestTarget.campaign or QuestTarget.enemy_campaign }:
                break;
            case { QuestType: QuestType.enhance, QuestTarget: QuestTarget.stat }:
                PlayerService.PlayerStatsService.OnStatEnhance(
                    (StatType)quest.TargetId, quest.RequireNumber - record.QuestProgress);
                break;
            case { QuestType: QuestType.obtain_idle_reward }:
                PlayerService.IdleRewardService.OnClickClaimReward();
                break;
            case var _ when Game.Current.Clock.Time - since > HandTime:
                record.ToQuestState(QuestState.done_not_claim);
                break;
        }
    }
}
