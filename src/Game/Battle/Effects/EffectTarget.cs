namespace Effect;

/// <summary>Whom an effect works on.</summary>
public enum EffectTarget
{
    self = 0,
    hero = 1,
    enemy = 2,
    other = 3,
}
