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
    /// <summary>Plays the ring dungeon each day, with cards that suit the strength of the hero.</summary>
    public Habit PlayRingDungeon { get; } = new RingDungeonPlayer().Habit;

    /// <summary>Equips the best ring, dismantles all others, and spends their dust on it.</summary>
    public Habit UpgradeRing { get; } = new(FeatureType.ring, static () =>
    {
        var rings = PlayerService.RingService;
        if (rings.GetAllRings().MaxBy(GetRingWorth) is not { } bestRing)
        {
            return;
        }

        rings.GetAllRings().ToList().ForEach(ring => rings.SeeRing(ring.Id));
        if (!rings.IsEquipping(bestRing.Id))
        {
            rings.EquipRing(bestRing.Id);
        }

        foreach (var otherRing in rings.GetAllRings().Where(ring => ring != bestRing))
        {
            rings.DismantleRing(otherRing.Id);
        }

        while (rings.EnhanceRing(bestRing.Id).LogicCode == LogicCode.SUCCESS)
        {
        }
    });

    // Stars do not count, as their dust comes back when a ring is dismantled.
    private static double GetRingWorth(PlayerRing ring) =>
        PlayerService.RingService.Config.GetEquippedStats(ring.Level).Sum(GetWorth) +
            ring.RingEffects.Sum(static saved => GetWorth(saved.Effect));

    private static double GetWorth(EffectData effect) =>
        effect.EffectType == EffectType.stat_change ? GetWorth((StatType)effect.EffectTargetId) * effect.EffectValue : 0;

    private sealed class RingDungeonPlayer
    {
        private const double SecondsBeforeAction = 1;

        // After a defeat, the player takes easier cards.
        private bool hasWonLastRun;

        public RingDungeonPlayer() => WorldMessenger.Sub<DungeonRingScope, RingDungeonStepMessage>(message =>
            Game.Current.Scene.Root.After(SecondsBeforeAction, () => ContinueRun(message.Step)));

        public Habit Habit { get; } = new(FeatureType.ring_dungeon, static () =>
        {
            var dungeons = PlayerService.DungeonService;
            if (ManagerModeBase.Instance is { GameplayMode: GameplayMode.campaign } &&
                dungeons.OnEnterRingDungeon(dungeons.GetRingDungeonPoints(), isSweep: false).LogicCode == LogicCode.SUCCESS)
            {
                Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.ring_dungeon);
            }
        })
        {
            LeavesCampaign = true,
        };

        // Chooses cards that make the ring rarer, then cards with a lasting bonus, then the easiest ones.
        private void ContinueRun(RingDungeonStep step)
        {
            if (ManagerModeBase.Instance is not ManagerModeDungeonRing mode)
            {
                return;
            }

            if (step == RingDungeonStep.choose && PlayerService.DungeonService.RingRun is { } run)
            {
                mode.ChooseCard(run.RingDungeonCards
                    .OrderByDescending(static card => card.CardEffect.Effect.EffectType == EffectType.ring_rarity_up)
                    .ThenByDescending(card => hasWonLastRun || card.CardEffectRarity < RingEffectRarity.A)
                    .ThenByDescending(
                        static card => card.CardType == RingDungeonEnhanceType.enhance_reward ? GetWorth(card.CardEffect.Effect) : 0)
                    .ThenBy(static card => card.CardEffectRarity).First());
            }
            else if (step == RingDungeonStep.result)
            {
                hasWonLastRun = mode.Result == RingBattleResult.clear;
                Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign);
            }
        }
    }
}
