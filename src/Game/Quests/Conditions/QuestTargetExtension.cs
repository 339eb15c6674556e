using Gacha;
using Gameplay;

namespace QuestBase;

/// <summary>Converts the target of a quest to the enumerations of other features.</summary>
public static class QuestTargetExtension
{
    /// <summary>Returns the mode in which the quest is done: a dungeon, or else the campaign.</summary>
    public static GameplayMode ToGameplayMode(this QuestTarget target) => target switch
    {
        QuestTarget.dungeon_gem => GameplayMode.gem_dungeon,
        QuestTarget.dungeon_gold => GameplayMode.gold_dungeon,
        QuestTarget.dungeon_relic => GameplayMode.relic_dungeon,
        QuestTarget.dungeon_trait => GameplayMode.trait_dungeon,
        QuestTarget.dungeon_ring => GameplayMode.ring_dungeon,
        _ => GameplayMode.campaign,
    };

    /// <summary>Returns the kind of items that has to be summoned; null if any kind counts.</summary>
    public static GachaType? ToGachaType(this QuestTarget target) => target switch
    {
        QuestTarget.none => null,
        QuestTarget.skill => GachaType.skill,
        QuestTarget.pet => GachaType.pet,
        _ => GachaType.gear,
    };

    /// <summary>Returns how many of the items that were just summoned count for the quest.</summary>
    public static int CountSummoned(this QuestTarget target, GachaMessage message) =>
        target.ToGachaType() is { } kind && kind != message.GachaType ? 0 : message.NumberOfGacha;
}
