using BattlePass;
using Direction.Message;
using Quest;
using QuestBase;
using UnlockFeature;

namespace Direction;

/// <summary>Takes the player to the place of a feature, or tells what must happen before it opens.</summary>
public sealed class DirectionService
{
    /// <param name="directionType">Where to go.</param>
    /// <param name="targetId">What to show there; -1 for nothing.</param>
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
            case DirectionType.tower when IsOpen(FeatureType.expedition):
                WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_expedition));
                UIService.OpenModalAsync(ModalType.modal_mini_game).Forget();
                break;
            case DirectionType.alchemy when IsOpen(FeatureType.expedition):
                WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_expedition));
                if (IsOpen(FeatureType.research))
                {
                    UIService.OpenModalAsync(ModalType.modal_alchemy).Forget();
                }

                break;
            case DirectionType.mine_market when IsOpen(FeatureType.expedition) && IsOpen(FeatureType.mine):
                UIService.OpenModalAsync(ModalType.modal_mine).Forget();
                break;
            case DirectionType.guardian_shop when IsOpen(FeatureType.event_angry_giant):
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
            case DirectionType.battle_pass when IsOpen(FeatureType.battle_pass):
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

    /// <summary>Whether the place that a direction leads to is in the game at all.</summary>
    public static bool IsBuilt(DirectionType directionType) =>
        GetPlace(directionType).View is { } view && Views.Find(view) is not null;

    /// <summary>Whether a direction leads somewhere now: its place is there, and open to the player.</summary>
    public static bool CanGoto(DirectionType directionType) =>
        IsBuilt(directionType) && GetPlace(directionType).Features.All(Singleton.Of<UnlockFeatureService>().IsThere);

    /// <summary>Whether a quest has a place to go to. Foes come by themselves.</summary>
    public static bool HasPlace(QuestDataConfig data) =>
        data.DirectionType != DirectionType.none || QuestPlaces.FeaturesOf(data.QuestData) is [_, ..];

    /// <summary>Takes the player to where a quest is done.</summary>
    public void QuestGotoFeature(QuestDataConfig data)
    {
        var quest = data.QuestData;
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
            case DirectionType.none when QuestPlaces.FeaturesOf(quest) is [.., var feature]:
                GotoPlace(feature);
                break;
            default:
                GotoFeature(data.DirectionType, -1);
                break;
        }
    }

    /// <summary>The view in which a direction ends, and what must be open for it.</summary>
    private static (Enum? View, FeatureType[] Features) GetPlace(DirectionType directionType) => directionType switch
    {
        DirectionType.summon => (SheetType.sheet_summon, [FeatureType.shop]),
        DirectionType.shop_special => (SheetType.sheet_shop_special, [FeatureType.shop]),
        DirectionType.shop_bundle => (SheetType.sheet_shop_bundles, [FeatureType.shop]),
        DirectionType.shop_limited => (SheetType.sheet_shop_periodic, [FeatureType.shop]),
        DirectionType.dungeon => (SheetType.sheet_dungeon, [FeatureType.dungeon]),
        DirectionType.tower => (ModalType.modal_mini_game, [FeatureType.expedition, FeatureType.mini_game]),
        DirectionType.alchemy => (ModalType.modal_alchemy, [FeatureType.expedition, FeatureType.research]),
        DirectionType.mine_market => (ModalType.modal_mine, [FeatureType.expedition, FeatureType.mine]),
        DirectionType.guardian_shop => (ModalType.modal_event_angry_giant, [FeatureType.events, FeatureType.event_angry_giant]),
        DirectionType.skill => (SheetType.sheet_skill, [FeatureType.skill]),
        DirectionType.pet => (SheetType.sheet_pet, [FeatureType.pet]),
        DirectionType.weapon => (SheetType.sheet_weapon, [FeatureType.item]),
        DirectionType.armor => (SheetType.sheet_armor, [FeatureType.item]),
        DirectionType.ring => (SheetType.sheet_ring, [FeatureType.ring]),
        DirectionType.enhance_stat => (ScreenType.screen_main_menu, []),
        DirectionType.battle_pass => (ModalType.modal_battle_pass, [FeatureType.battle_pass]),
        DirectionType.first_purchase => (ActivityType.activity_first_purchase, [FeatureType.first_purchase]),
        DirectionType.first_ad_bonus => (ActivityType.activity_first_ad_bonus, []),
        _ => (null, []),
    };

    /// <summary>Opens the view of a feature that no direction leads to.</summary>
    private static void GotoPlace(FeatureType feature)
    {
        if (!IsOpen(feature))
        {
            return;
        }

        if (EventEntrances.Built.FirstOrDefault(entrance => entrance.Feature == feature) is { } entrance)
        {
            entrance.Enter();
            return;
        }

        switch (FeaturePlaces.Find(feature))
        {
            case ModalType modal:
                UIService.OpenModalAsync(modal).Forget();
                break;
            case ScreenType.screen_world_land:
                WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_expedition));
                break;
            case SheetType sheet:
                WorldMessenger.Pub(new GotoHeroMessage(sheet, -1));
                break;
        }
    }

    private static void GotoGuardianShop() =>
        EventAngryGiant.EventAngryGiantService.Enter(new GoToShopMessage(SheetType.sheet_event_angry_giant_shop, -1));

    /// <summary>Whether a feature is open. If not, the player reads what opens it.</summary>
    private static bool IsOpen(FeatureType feature)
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
        if (IsOpen(FeatureType.shop))
        {
            WorldMessenger.Pub(message);
        }
    }

    private static void GotoDungeon(int targetId)
    {
        var own = (SheetType)targetId switch
        {
            SheetType.sheet_dungeon_ring => FeatureType.ring_dungeon,
            SheetType.sheet_dungeon_trait => FeatureType.trait_dungeon,
            SheetType.sheet_dungeon_relic => FeatureType.relic_dungeon,
            _ => FeatureType.dungeon,
        };
        if (IsOpen(FeatureType.dungeon) && IsOpen(own))
        {
            var sheet = targetId < 0 ? SheetType.sheet_dungeon_gem : (SheetType)targetId;
            WorldMessenger.Pub(new GotoDungeonMessage(sheet, targetId));
        }
    }
}
