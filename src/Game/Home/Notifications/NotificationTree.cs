namespace Notification;

/// <summary>The tree of the red dots. If one is shown, its parent is shown, too, up to the menu.</summary>
internal static class NotificationTree
{
    private static readonly (NotificationType Parent, NotificationType[] Children)[] Branches =
    [
        (NotificationType.hero,
        [
            NotificationType.hero_info, NotificationType.hero_change, NotificationType.mastery, NotificationType.relic,
        ]),
        (NotificationType.mastery, [NotificationType.mastery_normal, NotificationType.mastery_ascension]),
        (NotificationType.item, [NotificationType.equipment, NotificationType.skill, NotificationType.pet]),
        (NotificationType.equipment, [NotificationType.weapon, NotificationType.armor, NotificationType.ring]),
        (NotificationType.skill,
        [
            NotificationType.skill_slot_1, NotificationType.skill_slot_2, NotificationType.skill_slot_3,
            NotificationType.skill_slot_4, NotificationType.skill_slot_5, NotificationType.skill_slot_6,
            NotificationType.skill_enhance,
        ]),
        (NotificationType.pet,
        [
            NotificationType.pet_enhance, NotificationType.pet_slot_1, NotificationType.pet_slot_2,
            NotificationType.pet_slot_3, NotificationType.pet_slot_4, NotificationType.pet_slot_5,
        ]),
        (NotificationType.dungeon,
        [
            NotificationType.dungeon_gold, NotificationType.dungeon_gem, NotificationType.dungeon_relic,
            NotificationType.dungeon_ring, NotificationType.dungeon_trait,
        ]),
        (NotificationType.expedition,
        [
            NotificationType.expedition_tower, NotificationType.expedition_alchemy, NotificationType.zodiac,
            NotificationType.mine, NotificationType.expedition_world_land,
        ]),
        (NotificationType.expedition_world_land,
            [NotificationType.world_land_idle_soul_max, NotificationType.artifact_can_equip]),
        (NotificationType.shop, [NotificationType.shop_summon, NotificationType.shop_limited]),
        (NotificationType.foldout, [NotificationType.mail]),
        (NotificationType.item_linking,
        [
            NotificationType.item_linking_weapon, NotificationType.item_linking_skill, NotificationType.item_linking_pet,
        ]),
        (NotificationType.event_battle_pass,
            [NotificationType.event_battle_pass_quest, NotificationType.event_battle_pass_reward]),
        (NotificationType.events,
        [
            NotificationType.event_login, NotificationType.event_summon, NotificationType.event_letter,
            NotificationType.event_angry_giant, NotificationType.event_new_year,
        ]),
        (NotificationType.event_letter, [NotificationType.event_letter_exchange, NotificationType.event_letter_gacha]),
    ];

    private static readonly Dictionary<NotificationType, NotificationType[]> Children =
        Branches.ToDictionary(static branch => branch.Parent, static branch => branch.Children);

    private static readonly Dictionary<NotificationType, NotificationType> Parents = Branches
        .SelectMany(static branch => branch.Children, static (branch, child) => (branch.Parent, Child: child))
        .ToDictionary(static link => link.Child, static link => link.Parent);

    public static IReadOnlyList<NotificationType> GetChildren(NotificationType type) => Children.GetValueOrDefault(type) ?? [];

    /// <summary>Returns the parent of a red dot, or none at the top of the tree.</summary>
    public static NotificationType GetParent(NotificationType type) => Parents.GetValueOrDefault(type);
}
