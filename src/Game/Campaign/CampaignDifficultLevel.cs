namespace Gameplay.Campaign;

/// <summary>The rounds of the road; a value's name is also its text key. Past the last one the road is endless.</summary>
public enum CampaignDifficultLevel
{
    endless = -1,
    easy = 0,
    normal = 1,
    hard = 2,
    expert = 3,
    nightmare = 4,
    insane = 5,
    hellish = 6,
    impossible = 7,
    godlike = 8,
    legendary = 9,
}
