using BattlePass;
using Direction.Message;
using Gameplay;
using Quest;
using QuestBase;
using UnlockFeature;

namespace Direction;

/// <summary>Opens the view of a feature, or shows a toast that says what unlocks it.</summary>
public sealed class DirectionService
{
    /// <summary>Opens the view of a destination, or shows a toast that says what unlocks it.</summary>
    /// <param name="directionType">The destination.</param>
    /// <param name="targetId">The id of what to show there, such as an item, a stat or a sheet; -1 for none.</param>
    public void GotoFeature(DirectionType directionType, int targetId)
    {
        switch (directionType)
        {
            case DirectionType.summon:
                GotoShop(new GoToShopMessage(SheetType.sheet_summon, targetId));
                break;
            case DirectionType.shop_special:
                GotoShop(new GoToShopMessage(SheetType.sheet_shop_special, targetId));
                break;
            case DirectionType.shop_bundle:
                GotoShop(new GoToShopMessage(SheetType.sheet_shop_bundles, targetId));
                break;
            case DirectionType.shop_limited:
                GotoShop(new GoToShopMessage(SheetType.sheet_shop_periodic, targetId));
                break;
            case DirectionType.dungeon:
                GotoDungeon(targetId);
                break;
            case DirectionType.tower when CheckUnlocked(FeatureType.expedition):
                WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_expedition));
                UIService.OpenModalAsync(ModalType.modal_mini_game).Forget();
                break;
            case DirectionType.alchemy when CheckUnlocked(FeatureType.expedition):
                WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_expedition));
                if (CheckUnlocked(FeatureType.research))
                {
                    UIService.OpenModalAsync(ModalType.modal_alchemy).Forget();
                }

                break;
            case DirectionType.mine_market when CheckUnlocked(FeatureType.expedition) && CheckUnlocked(FeatureType.mine):
                UIService.OpenModalAsync(ModalType.modal_mine).Forget();
                break;
            case DirectionType.guardian_shop when CheckUnlocked(FeatureType.event_angry_giant):
                GotoGuardianShop();
                break;
            case DirectionType.skill:
                WorldMessenger.Pub(new GoToItemMessage(SheetType.sheet_skill, targetId));
                break;
            case DirectionType.pet:
                WorldMessenger.Pub(new GoToItemMessage(SheetType.sheet_pet, targetId));
                break;
            case DirectionType.weapon:
                WorldMessenger.Pub(new GoToItemMessage(SheetType.sheet_weapon, targetId));
                break;
            case DirectionType.armor:
                WorldMessenger.Pub(new GoToItemMessage(SheetType.sheet_armor, targetId));
                break;
            case DirectionType.ring:
                WorldMessenger.Pub(new GoToItemMessage(SheetType.sheet_ring, targetId));
                break;
            case DirectionType.enhance_stat:
                WorldMessenger.Pub(new GoToEnhanceMessage(targetId));
                break;
            case DirectionType.battle_pass when CheckUnlocked(FeatureType.battle_pass):
                ModalBattlePassMain.Open().Forget();
                break;
            case DirectionType.first_purchase:
                UIService.OpenActivityAsync(ActivityType.activity_first_purchase, playAnimation: false).Forget();
                break;
            case DirectionType.first_ad_bonus:
                UIService.OpenActivityAsync(ActivityType.activity_first_ad_bonus, playAnimation: false).Forget();
                break;
        }
    }

    /// <summary>Whether a destination has a view, and all features on the way there are unlocked.</summary>
    public static bool CanGoto(DirectionType directionType) =>
        GetNeededFeatures(directionType)?.All(Singleton.Of<UnlockFeatureService>().IsUnlocked) == true;

    /// <summary>Whether there is a view for a quest. Quests to defeat enemies have none: they are done in the campaign.</summary>
    public static bool HasView(QuestDataConfig data) =>
        data.DirectionType != DirectionType.none || QuestFeatures.Find(data.QuestData) is [_, ..];

    /// <summary>Opens the view in which a quest is done, or the one that supplies what the quest uses up.</summary>
    public void QuestGotoFeature(QuestDataConfig data)
    {
        var quest = data.QuestData;
        if (QuestCurrencySources.FindSource(quest) is var (source, targetId) && CanGoto(source))
        {
            GotoFeature(source, targetId);
            return;
        }

        switch (data.DirectionType)
        {
            case DirectionType.enhance_stat:
                GotoFeature(data.DirectionType, quest.TargetId);
                break;
            case DirectionType.dungeon:
                GotoFeature(data.DirectionType, quest.QuestTarget switch
                {
                    QuestTarget.dungeon_gem => (int)SheetType.sheet_dungeon_gem,
                    QuestTarget.dungeon_gold => (int)SheetType.sheet_dungeon_gold,
                    QuestTarget.dungeon_relic => (int)SheetType.sheet_dungeon_relic,
                    QuestTarget.dungeon_trait => (int)SheetType.sheet_dungeon_trait,
                    QuestTarget.dungeon_ring => (int)SheetType.sheet_dungeon_ring,
                    _ => -1,
                });
                break;
            case DirectionType.summon:
                GotoFeature(
                    data.DirectionType, quest.QuestTarget == QuestTarget.none ? -1 : (int)quest.QuestTarget.ToGachaType()!);
                break;
            case DirectionType.none when QuestFeatures.Find(quest) is [.., var feature]:
                OpenViewOf(feature);
                break;
            default:
                GotoFeature(data.DirectionType, -1);
                break;
        }
    }

    /// <summary>Returns the features that must be unlocked for a destination; null if it has no view.</summary>
    private static FeatureType[]? GetNeededFeatures(DirectionType directionType) => directionType switch
    {
        DirectionType.summon => [FeatureType.shop],
        DirectionType.shop_special => [FeatureType.shop],
        DirectionType.shop_bundle => [FeatureType.shop],
        DirectionType.shop_limited => [FeatureType.shop],
        DirectionType.dungeon => [FeatureType.dungeon],
        DirectionType.tower => [FeatureType.expedition, FeatureType.mini_game],
        DirectionType.alchemy => [FeatureType.expedition, FeatureType.research],
        DirectionType.mine_market => [FeatureType.expedition, FeatureType.mine],
        DirectionType.guardian_shop => [FeatureType.events, FeatureType.event_angry_giant],
        DirectionType.skill => [FeatureType.skill],
        DirectionType.pet => [FeatureType.pet],
        DirectionType.weapon => [FeatureType.item],
        DirectionType.armor => [FeatureType.item],
        DirectionType.ring => [FeatureType.ring],
        DirectionType.enhance_stat => [],
        DirectionType.battle_pass => [FeatureType.battle_pass],
        DirectionType.first_purchase => [FeatureType.first_purchase],
        DirectionType.first_ad_bonus => [],
        _ => null,
    };

    /// <summary>Opens the view of a feature, for quests without a <see cref="DirectionType"/>.</summary>
    private static void OpenViewOf(FeatureType feature)
    {
        if (!CheckUnlocked(feature))
        {
            return;
        }

        if (EventEntrances.All.FirstOrDefault(entrance => entrance.Feature == feature) is { } entrance)
        {
            entrance.Enter();
            return;
        }

        switch (FeatureViews.Find(feature))
        {
            case ModalType modal:
                UIService.OpenModalAsync(modal).Forget();
                break;
            case ScreenType.screen_world_land:
                UIService.LeaveBattle(static () => Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.world_land));
                break;
            case SheetType.sheet_ring:
                WorldMessenger.Pub(new GoToItemMessage(SheetType.sheet_ring, -1));
                break;
            case SheetType sheet:
                WorldMessenger.Pub(new GotoHeroMessage(sheet, -1));
                break;
        }
    }

    private static void GotoGuardianShop() =>
        EventAngryGiant.EventAngryGiantService.Enter(new GoToShopMessage(SheetType.sheet_event_angry_giant_shop, -1));

    /// <summary>Returns whether a feature is unlocked. If it is not, a toast says what unlocks it.</summary>
    private static bool CheckUnlocked(FeatureType feature)
    {
        var data = Singleton.Of<UnlockFeatureService>().GetUnlockFeatureData(feature);
        if (!data.IsUnlocked)
        {
            UIService.ShowToastNotification(data.UnlockLocalizedMessage);
        }

        return data.IsUnlocked;
    }

    private static void GotoShop(GoToShopMessage message)
    {
        if (CheckUnlocked(FeatureType.shop))
        {
            WorldMessenger.Pub(message);
        }
    }

    private static void GotoDungeon(int targetId)
    {
        var neededFeature = (SheetType)targetId switch
        {
            SheetType.sheet_dungeon_ring => FeatureType.ring_dungeon,
            SheetType.sheet_dungeon_trait => FeatureType.trait_dungeon,
            SheetType.sheet_dungeon_relic => FeatureType.relic_dungeon,
            _ => FeatureType.dungeon,
        };
        if (CheckUnlocked(FeatureType.dungeon) && CheckUnlocked(neededFeature))
        {
            var sheet = targetId < 0 ? SheetType.sheet_dungeon_gem : (SheetType)targetId;
            WorldMessenger.Pub(new GotoDungeonMessage(sheet, targetId));
        }
    }
}
