using Quest.Message;

namespace Workbench;

/// <summary>Counts the days without progress: no new stage was reached, and no main quest was done.</summary>
/// <remarks>
/// A main quest that was already done when it began does not count as progress. Neither do levels, lands, ranks and
/// floors.
/// </remarks>
internal sealed class DaysWithoutProgress
{
    private readonly List<int> days = [];
    private int highestStage = PlayerService.CampaignService.GetMaxStage();
    private bool wasQuestDoneAtStart;
    private bool hasDoneQuest;

    public DaysWithoutProgress() => WorldMessenger.Sub<MainQuestNew>(() =>
    {
        hasDoneQuest |= !wasQuestDoneAtStart;
        wasQuestDoneAtStart = PlayerService.QuestService.IsCurrentMainQuestClaimable();
    });

    /// <summary>Ends a day, and returns whether it was without progress.</summary>
    public bool CountIfWithoutProgress(int day)
    {
        var previousProgress = (hasDoneQuest, highestStage);
        (hasDoneQuest, highestStage) = (false, PlayerService.CampaignService.GetMaxStage());
        if (previousProgress == (false, highestStage))
        {
            days.Add(day);
            return true;
        }

        return false;
    }

    public string Describe() => $"{days.Count} days without a new stage or main quest, at most {CountLongestStreak()} in a row";

    // For days in a row, the difference between the day and its index in the list is the same.
    private int CountLongestStreak() => days.Select(static (day, index) => day - index).CountBy(static streak => streak)
        .Select(static streak => streak.Value).DefaultIfEmpty().Max();
}
