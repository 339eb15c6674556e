using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;
using Quest.Message;

namespace Prompts;

/// <summary>Asks the player for a favour, such as a rating, once for each met condition, until answered.</summary>
/// <remarks>
/// The view is a popup, and waits in the <see cref="PopupQueue"/>. If the game ends before the view opens, the
/// condition counts again after the next start.
/// </remarks>
public abstract class PromptService<T> : PlayerServiceBase<T>, IUpdateRealTime
    where T : PlayerPromptCollection, new()
{
    private readonly IReadOnlyList<PromptCondition> conditions;
    private readonly Enum popupKey;
    private readonly HashSet<int> metConditions = [];
    private double playTime;

    /// <param name="saved">The saved state.</param>
    /// <param name="conditions">The conditions for asking the player.</param>
    /// <param name="popupKey">The key of the view, which is also that of its popup.</param>
    protected PromptService(SaveLoadService<T> saved, IReadOnlyList<PromptCondition> conditions, Enum popupKey)
        : base(saved)
    {
        (this.conditions, this.popupKey) = (conditions, popupKey);
        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
        WorldMessenger.Sub<MainQuestNew>(() => AskIfMet(PromptConditionType.claim_main_quest));
        WorldMessenger.Sub<CampaignScope, CampaignStageChange>(change =>
        {
            if (change.IsWin)
            {
                AskIfMet(PromptConditionType.pass_map_campaign);
            }
        });
    }

    /// <summary>Whether the player has answered the request. Then the game never asks again.</summary>
    public bool IsAnswered => Collection.IsAnswered;

    /// <summary>Called when the player has answered the request.</summary>
    public void MarkAnswered()
    {
        if (!IsAnswered)
        {
            Collection.IsAnswered = true;
            SavePlayerCollection();
        }
    }

    /// <summary>Forgets the answer, and asks again as soon as possible. For developers.</summary>
    public void CheatAsk()
    {
        Collection.IsAnswered = false;
        Collection.TriggeredConditions.Clear();
        AskOnce(conditions[0]);
    }

    void IUpdateRealTime.UpdateRealTime(float dt)
    {
        playTime += dt;
        AskIfMet(PromptConditionType.play_continuously);
    }

    protected override void UpdateDerivedValues() => metConditions.Clear();

    /// <summary>Opens the view that asks the player.</summary>
    protected abstract Task OpenView();

    private bool IsMet(PromptCondition condition) => condition.Type switch
    {
        PromptConditionType.pass_map_campaign => PlayerService.CampaignService.GetCurrentStage() > condition.Value,
        PromptConditionType.claim_main_quest => PlayerService.QuestService.GetCurrentMainQuestId() > condition.Value,
        _ => playTime >= condition.Value,
    };

    private void AskIfMet(PromptConditionType type)
    {
        foreach (var condition in conditions)
        {
            if (condition.Type == type && IsMet(condition))
            {
                AskOnce(condition);
            }
        }
    }

    private void AskOnce(PromptCondition condition)
    {
        if (!IsAnswered && !Collection.TriggeredConditions.Contains(condition.Id) && metConditions.Add(condition.Id))
        {
            PopupQueue.Add(new QueuedPopup(PopupPriority.prompt, popupKey, OpenIfDue));
        }
    }

    private Task OpenIfDue()
    {
        if (IsAnswered || metConditions.Count == 0)
        {
            return Task.CompletedTask;
        }

        Collection.TriggeredConditions.AddRange(metConditions);
        SavePlayerCollection();
        metConditions.Clear();
        return OpenView();
    }
}
