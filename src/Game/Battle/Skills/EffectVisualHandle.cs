using Character;

namespace Skill;

/// <summary>Refers to a visual effect that loops until <see cref="Finish"/> is called.</summary>
public readonly struct EffectVisualHandle(EffectVisual effect)
{
    private readonly long activationId = effect.ActivationId;

    public bool Exists => activationId != 0;

    /// <summary>Shows an effect at the hit point of a fighter. It moves and disappears with the fighter.</summary>
    public static EffectVisualHandle ShowOn(CharacterBridge fighter, string drawing) => Game.Current.Options.Draws
        ? new EffectVisualHandle(EffectVisual.Show(fighter.Object, drawing, fighter.HitPosition - fighter.Object.Position))
        : default;

    /// <summary>Mirrors an effect on a fighter that has turned.</summary>
    /// <param name="direction">1 if the fighter looks to the right now, -1 if it looks to the left.</param>
    public void TurnTo(int direction)
    {
        // An effect that is ending no longer belongs to the fighter.
        if (effect is { IsFinishing: false } && effect.ActivationId == activationId && effect.Object.Scale.X != direction)
        {
            effect.Object.Scale = new Vector2(direction, 1);
            effect.Object.Position *= new Vector2(-1, 1);
        }
    }

    /// <summary>Lets the effect end at its position in the world, even if its parent is removed.</summary>
    /// <remarks>Does nothing if the effect has ended before, as its pooled object may show another effect now.</remarks>
    public void Finish()
    {
        if (effect is not null && effect.ActivationId == activationId)
        {
            effect.Object.Detach();
            effect.Finish();
        }
    }
}
