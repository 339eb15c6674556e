using Quest.Message;

namespace Workbench;

/// <summary>Counts the days without progress: no new stage was reached, and no main quest was done.</summary>
/// <remarks>
/// A quest that was already done when it began does not count. Nor do levels, lands, ranks and floors.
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

    /// <summary>Ends a day, and returns whether it was without progress.</summary>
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

    public string Tell() => $"{empty.Count} days without a new stage or main quest, at most {LongestRow()} in a row";

    // For days in a row, the difference between the day and its index in the list is the same.
    private int LongestRow() => empty.Select(static (day, place) => day - place).CountBy(static row => row)
        .Select(static row => row.Value).DefaultIfEmpty().Max();
}
