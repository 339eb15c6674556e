namespace Effect;

/// <summary>Whose value an effect changes.</summary>
public enum EffectTarget
{
    self = 0,
    hero = 1,
    enemy = 2,
    other = 3,
}
