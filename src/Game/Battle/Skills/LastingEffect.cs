using Character;

namespace Skill;

/// <summary>An effect that goes on until it is told to end. One that has gone by itself is left alone.</summary>
public readonly struct LastingEffect(EffectVisual effect)
{
    private readonly long life = effect.Life;

    public bool Exists => life != 0;

    /// <summary>Shows one where blows meet a fighter. It moves with the fighter, and goes with it.</summary>
    public static LastingEffect ShowOn(CharacterBridge fighter, string drawing) => Game.Current.Options.Draws
        ? new LastingEffect(EffectVisual.Show(fighter.Object, drawing, fighter.ShouldBeHitPos - fighter.Object.Position))
        : default;

    /// <summary>Lets it run out where it is, whatever becomes of the object on which it hangs.</summary>
    public void Finish()
    {
        if (effect is not null && effect.Life == life)
        {
            effect.Object.Release();
            effect.Finish();
        }
    }
}
