/*
 * Decides for each hit on the hero whether it is dodged or passed on to the base class. The chance
 * is kept in DodgePercent and recalculated on InitData, when passive effects change, and when a
 * timed dodge effect starts or ends. Timed effects are held in a list that InitData empties.
 */
using Effect;
using Gameplay;

namespace Character;

/// <summary>Receives the hits on the hero, which can dodge them.</summary>
public sealed class PlayerDamageBridge : CharacterDamageBridge
{
    private const float HERO_DODGE_MAX = 0.75f;
    private readonly List<EffectData> timedEffects = [];

    /// <summary>The chance to dodge a hit, from 0 to 1.</summary>
    public float DodgePercent { get; private set; }

    public override void InitData()
    {
        base.InitData();
        timedEffects.Clear();
        LoadDodgeRate();
    }

    protected override void ProcessTakeDamage(DamageTransfer hit)
    {
        // NextSingle is at least 0 and below 1, so a chance of 0 lets every hit through, and 0.75
        // dodges three in four on average.
        if (Game.Random.NextSingle() >= DodgePercent)
        {
            base.ProcessTakeDamage(hit);
            return;
        }

        CharacterBridge.CharacterSpineBridge.PlayHurt();
        GamePlayHelper.ShowEffect("effects/dust_puff", CharacterBridge, Object.Position);
    }

    protected override void Created()
    {
        MessengerExtension.Sub(
            this, MessageId.effect_hero_dodge_active, message => OnDodgeEffectActive((EffectHeroDodgeMessage)message));
        MessengerExtension.Sub(this, MessageId.effect_passive_changed, _ => LoadDodgeRate());
    }

    private void OnDodgeEffectActive(EffectHeroDodgeMessage message)
    {
        if (!message.IsActive)
        {
            // Removal works even while this component is disabled, though adding doesn't, so an
            // effect that ends in that time isn't left in the list.
            timedEffects.Remove(message.EffectData);
        }
        else if (IsEnabled)
        {
            timedEffects.Add(message.EffectData);
        }

        LoadDodgeRate();
    }

    /// <summary>
    /// The permanent effects are applied to 0 first and the timed ones to that result. The cap
    /// comes last, so a total of 0.9 becomes 0.75.
    /// </summary>
    private void LoadDodgeRate() => DodgePercent = Math.Min(HERO_DODGE_MAX, EffectHelper.CalculateEffectValue(
        EffectHelper.CalculateEffectValue(0f, PlayerService.EffectService.GetEffectData(EffectType.hero_dodge)), timedEffects));
}
