namespace Booster;

/// <summary>The tonics; the number is the id that is used everywhere.</summary>
public enum BoosterType
{
    gold = 1,
    attack = 2,
    skill_cool_down = 3,
}
