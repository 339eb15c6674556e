using Effect;
using Gameplay;
using Gameplay.Dungeon;
using Gameplay.Mode;
using Gameplay.Mode.Dungeon;
using Gameplay.Mode.Message;
using PubSub.Scope;
using Ring;
using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>A ring is forged each day, with cards as good as the hero can stand.</summary>
    public Habit ForgeRings { get; } = new RingSmith().Habit;

    /// <summary>The best ring is worn and gets the dust of those that are much worse.</summary>
    public Habit WearRings { get; } = new(FeatureType.ring, static () =>
    {
        var rings = PlayerService.RingService;
        if (rings.GetAllRings().MaxBy(Worth) is not { } best)
        {
            return;
        }

        rings.GetAllRings().ToList().ForEach(ring => rings.SeeRing(ring.Id));
        if (!rings.IsEquipping(best.Id))
        {
            rings.EquipRing(best.Id);
        }

        foreach (var old in rings.GetAllRings().Where(ring => ring != best))
        {
            rings.DismantleRing(old.Id);
        }

        while (rings.EnhanceRing(best.Id).LogicCode == LogicCode.SUCCESS)
        {
        }
    });

    private static double Worth(PlayerRing ring) =>
        (0.006 * ring.GetTotalLevel()) + ring.RingEffects.Where(static saved => saved.Effect.EffectType == EffectType.stat_change)
            .Sum(static saved => saved.Effect.EffectValue);

    private sealed class RingSmith
    {
        private const double Thought = 1;

        public RingSmith() => WorldMessenger.Sub<DungeonRingScope, RingDungeonStepMessage>(static message =>
            Game.Current.Scene.Root.After(Thought, () => Act(message.Step)));

        public Habit Habit { get; } = new(FeatureType.ring_dungeon, static () =>
        {
            var dungeons = PlayerService.DungeonService;
            if (ManagerModeBase.Instance is { GameplayMode: GameplayMode.campaign } &&
                dungeons.OnEnterRingDungeon(dungeons.GetRingDungeonPoints(), isSweep: false).LogicCode == LogicCode.SUCCESS)
            {
                Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.ring_dungeon);
            }
        });

        // Better cards wait until the hero has won much on the way; a rarer ring is worth any fight.
        private static void Act(RingDungeonStep step)
        {
            if (ManagerModeBase.Instance is not ManagerModeDungeonRing mode)
            {
                return;
            }

            if (step == RingDungeonStep.choose && PlayerService.DungeonService.RingRun is { } run)
            {
                mode.ChooseCard(run.RingDungeonCards
                    .OrderByDescending(static card => card.CardEffect.Effect.EffectType == EffectType.ring_rarity_up)
                    .ThenBy(static card => card.CardEffectRarity).First());
            }
            else if (step == RingDungeonStep.result)
            {
                Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign);
            }
        }
    }
}
