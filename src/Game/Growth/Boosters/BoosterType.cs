namespace Booster;

/// <summary>The ids of boosters in the table boosters.csv. A new booster needs no value here.</summary>
public enum BoosterType
{
    gold = 1,
    attack = 2,
    skill_cool_down = 3,
}
