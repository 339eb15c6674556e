namespace Resource;

/// <summary>How the player came by a reward; only the reports look at it.</summary>
public enum ResourceFromType
{
    cheat = -1,
    normal = 0,
    iap = 1,
    ads = 2,
}
