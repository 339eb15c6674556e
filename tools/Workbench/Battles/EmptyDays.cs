using Quest.Message;

namespace Workbench;

/// <summary>Counts the days on which the player got to nothing that they had set out for: no new stage, and no main quest.</summary>
/// <remarks>
/// A quest that was done before it began is a gift and does not count. Nor do levels, lands, ranks and floors, which come anyway.
/// </remarks>
internal sealed class EmptyDays
{
    private readonly List<int> empty = [];
    private int stage = PlayerService.CampaignService.GetMaxStage();
    private bool isGift;
    private bool isReached;

    public EmptyDays() => WorldMessenger.Sub<MainQuestNew>(() =>
    {
        isReached |= !isGift;
        isGift = PlayerService.QuestService.IsCurrentMainQuestClaimable();
    });

    /// <summary>Looks back on a day, and tells whether it was empty.</summary>
    public bool End(int day)
    {
        var before = (isReached, stage);
        (isReached, stage) = (false, PlayerService.CampaignService.GetMaxStage());
        if (before == (false, stage))
        {
            empty.Add(day);
            return true;
        }

        return false;
    }

    public string Tell() => $"{empty.Count} days brought neither a stage nor a main quest, {LongestRow()} in a row at most";

    // Days of one row are as far apart as their places in the list.
    private int LongestRow() => empty.Select(static (day, place) => day - place).CountBy(static row => row)
        .Select(static row => row.Value).DefaultIfEmpty().Max();
}
