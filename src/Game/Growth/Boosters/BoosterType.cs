namespace Booster;

/// <summary>The boosters. The numbers are their ids in tables and saves.</summary>
public enum BoosterType
{
    gold = 1,
    attack = 2,
    skill_cool_down = 3,
}
