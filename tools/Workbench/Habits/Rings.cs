using Character;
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
    /// <summary>Plays the ring dungeon each day, with cards as hard as the hero can stand.</summary>
    public Habit ForgeRings { get; } = new RingSmith().Habit;

    /// <summary>Equips the best ring, dismantles all others, and spends their dust on it.</summary>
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

    // Stars do not count, as their dust comes back when a ring is dismantled.
    private static double Worth(PlayerRing ring) =>
        PlayerService.RingService.Config.GetEquippedStats(ring.Level).Sum(WorthOf) +
            ring.RingEffects.Sum(static saved => WorthOf(saved.Effect));

    private static double WorthOf(EffectData effect) =>
        effect.EffectType == EffectType.stat_change ? WorthOf((StatType)effect.EffectTargetId) * effect.EffectValue : 0;

    private sealed class RingSmith
    {
        private const double Thought = 1;

        // Whether the last run was won. After a defeat the player takes easier cards.
        private bool isBold;

        public RingSmith() => WorldMessenger.Sub<DungeonRingScope, RingDungeonStepMessage>(message =>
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

        // Prefers cards that make the ring rarer, then cards with a lasting bonus, then the easiest ones.
        private void Act(RingDungeonStep step)
        {
            if (ManagerModeBase.Instance is not ManagerModeDungeonRing mode)
            {
                return;
            }

            if (step == RingDungeonStep.choose && PlayerService.DungeonService.RingRun is { } run)
            {
                mode.ChooseCard(run.RingDungeonCards
                    .OrderByDescending(static card => card.CardEffect.Effect.EffectType == EffectType.ring_rarity_up)
                    .ThenByDescending(card => isBold || card.CardEffectRarity < RingEffectRarity.A)
                    .ThenByDescending(
                        static card => card.CardType == RingDungeonEnhanceType.enhance_reward ? WorthOf(card.CardEffect.Effect) : 0)
                    .ThenBy(static card => card.CardEffectRarity).First());
            }
            else if (step == RingDungeonStep.result)
            {
                isBold = mode.Result == RingBattleResult.clear;
                Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign);
            }
        }
    }
}
