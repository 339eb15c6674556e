using Quest.Message;
using TimeManager;

namespace Workbench;

/// <summary>
/// Counts the days without progress: no new stage was reached, and no main quest was done. Also finds the main quest that
/// took longest.
/// </summary>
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
    private DateTime questStart = TimeService.CurrentTime;
    private (TimeSpan Time, int Id) longestQuest;

    public DaysWithoutProgress() => WorldMessenger.Sub<MainQuestNew>(message =>
    {
        MeasureQuest(message.QuestId - 1);
        questStart = TimeService.CurrentTime;
        hasDoneQuest |= !wasQuestDoneAtStart;
        wasQuestDoneAtStart = PlayerService.QuestService.IsCurrentMainQuestClaimable();
    });

    /// <summary>Ends a day, and returns whether it was without progress.</summary>
    public bool CountIfWithoutProgress(int day)
    {
        MeasureQuest(PlayerService.QuestService.GetCurrentMainQuestId());
        var previousProgress = (hasDoneQuest, highestStage);
        (hasDoneQuest, highestStage) = (false, PlayerService.CampaignService.GetMaxStage());
        if (previousProgress == (false, highestStage))
        {
            days.Add(day);
            return true;
        }

        return false;
    }

    public string Describe() => $"{days.Count} days without a new stage or main quest, at most {CountLongestStreak()} in a row. " +
        $"Main quest {longestQuest.Id} took longest, with {longestQuest.Time.TotalDays:0.0} days";

    private void MeasureQuest(int id)
    {
        if (TimeService.CurrentTime - questStart is var time && time > longestQuest.Time &&
            !PlayerService.QuestService.IsCompletedAllMainQuest())
        {
            longestQuest = (time, id);
        }
    }

    // For days in a row, the difference between the day and its index in the list is the same.
    private int CountLongestStreak() => days.Select(static (day, index) => day - index).CountBy(static streak => streak)
        .Select(static streak => streak.Value).DefaultIfEmpty().Max();
}
