using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;
using Quest.Message;

namespace Prompts;

/// <summary>Asks the player for something after certain conditions, once for each, until there is an answer.</summary>
/// <remarks>
/// The view opens when nothing but the battle is visible. If the game is closed before that, the condition counts again
/// in the next run.
/// </remarks>
public abstract class PromptService<T> : PlayerServiceBase<T>, IUpdateRealTime
    where T : PlayerPromptCollection, new()
{
    private readonly IReadOnlyList<PromptCondition> conditions;
    private readonly Enum view;
    private readonly HashSet<int> due = [];
    private double playTime;

    /// <param name="saved">The saved collection of what was asked.</param>
    /// <param name="conditions">When the player is asked.</param>
    /// <param name="view">The view that asks.</param>
    protected PromptService(SaveLoadService<T> saved, IReadOnlyList<PromptCondition> conditions, Enum view)
        : base(saved)
    {
        (this.conditions, this.view) = (conditions, view);
        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
        WorldMessenger.Sub<MainQuestNew>(() => Check(PromptConditionType.claim_main_quest));
        WorldMessenger.Sub<CampaignScope, CampaignStageChange>(change =>
        {
            if (change.IsWin)
            {
                Check(PromptConditionType.pass_map_campaign);
            }
        });
    }

    /// <summary>Whether the player has answered, and is never asked again.</summary>
    public bool IsAnswered => Collection.IsAnswered;

    /// <summary>Notes that the player has answered.</summary>
    public void Answer()
    {
        if (!IsAnswered)
        {
            Collection.IsAnswered = true;
            SavePlayerCollection();
        }
    }

    /// <summary>Forgets everything, and asks as soon as possible. For developers.</summary>
    public void CheatAsk()
    {
        Collection.IsAnswered = false;
        Collection.TriggeredConditions.Clear();
        Ask(conditions[0]);
    }

    void IUpdateRealTime.UpdateRealTime(float dt)
    {
        playTime += dt;
        Check(PromptConditionType.play_continuously);
    }

    protected override void UpdateDerivedValues() => due.Clear();

    /// <summary>Opens the view that asks.</summary>
    protected abstract Task Open();

    private bool IsMet(PromptCondition condition) => condition.Type switch
    {
        PromptConditionType.pass_map_campaign => PlayerService.CampaignService.GetCurrentStage() > condition.Value,
        PromptConditionType.claim_main_quest => PlayerService.QuestService.GetCurrentMainQuestId() > condition.Value,
        _ => playTime >= condition.Value,
    };

    private void Check(PromptConditionType type)
    {
        foreach (var condition in conditions)
        {
            if (condition.Type == type && IsMet(condition))
            {
                Ask(condition);
            }
        }
    }

    private void Ask(PromptCondition condition)
    {
        if (!IsAnswered && !Collection.TriggeredConditions.Contains(condition.Id) && due.Add(condition.Id))
        {
            PopupQueue.Add(new QueuedPopup(PopupPriority.prompt, view, Show));
        }
    }

    private Task Show()
    {
        if (IsAnswered || due.Count == 0)
        {
            return Task.CompletedTask;
        }

        Collection.TriggeredConditions.AddRange(due);
        SavePlayerCollection();
        due.Clear();
        return Open();
    }
}
