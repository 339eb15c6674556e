namespace Resource;

/// <summary>How the player got a reward. Only used in reports.</summary>
public enum ResourceFromType
{
    cheat = -1,
    normal = 0,
    iap = 1,
    ads = 2,
}
