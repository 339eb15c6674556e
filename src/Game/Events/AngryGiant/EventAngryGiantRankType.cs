namespace EventAngryGiant;

/// <summary>The ranks of the Angry Giant event, from the lowest to the highest.</summary>
public enum EventAngryGiantRankType
{
    tin = 0,
    bronze = 1,
    silver = 2,
    gold = 3,
    diamond = 4,
}
