using Character;

namespace Skill;

/// <summary>A handle on a visual effect that loops until <see cref="Finish"/> is called.</summary>
public readonly struct EffectVisualHandle(EffectVisual effect)
{
    private readonly long life = effect.ActivationId;

    public bool Exists => life != 0;

    /// <summary>Shows an effect on a fighter, where hits land. It moves and disappears with the fighter.</summary>
    public static EffectVisualHandle ShowOn(CharacterBridge fighter, string drawing) => Game.Current.Options.Draws
        ? new EffectVisualHandle(EffectVisual.Show(fighter.Object, drawing, fighter.ShouldBeHitPos - fighter.Object.Position))
        : default;

    /// <summary>Lets the effect fade out at its position in the world, even if its parent is removed.</summary>
    /// <remarks>Does nothing if the effect has ended before: its pooled object may show another one now.</remarks>
    public void Finish()
    {
        if (effect is not null && effect.ActivationId == life)
        {
            effect.Object.Release();
            effect.Finish();
        }
    }
}
