namespace Gameplay.Campaign;

/// <summary>The difficulties of the campaign, which is endless after the last one. The names are text keys.</summary>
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
