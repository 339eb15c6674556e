using Gacha;
using Gameplay;

namespace QuestBase;

/// <summary>What the target of a quest is called elsewhere.</summary>
public static class QuestTargetExtension
{
    /// <summary>The mode in which it is done: a dungeon, or else the campaign.</summary>
    public static GameplayMode ToGameplayMode(this QuestTarget target) => target switch
    {
        QuestTarget.dungeon_gem => GameplayMode.gem_dungeon,
        QuestTarget.dungeon_gold => GameplayMode.gold_dungeon,
        QuestTarget.dungeon_relic => GameplayMode.relic_dungeon,
        QuestTarget.dungeon_trait => GameplayMode.trait_dungeon,
        QuestTarget.dungeon_ring => GameplayMode.ring_dungeon,
        _ => GameplayMode.campaign,
    };

    /// <summary>What is to be summoned; none if it does not matter.</summary>
    public static GachaType? ToGachaType(this QuestTarget target) => target switch
    {
        QuestTarget.none => null,
        QuestTarget.skill => GachaType.skill,
        QuestTarget.pet => GachaType.pet,
        _ => GachaType.gear,
    };

    /// <summary>How many of those just summoned count.</summary>
    public static int CountSummoned(this QuestTarget target, GachaMessage summoned) =>
        target.ToGachaType() is { } kind && kind != summoned.GachaType ? 0 : summoned.NumberOfGacha;
}
