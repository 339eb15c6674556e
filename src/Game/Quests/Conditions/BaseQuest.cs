using Effect;

namespace QuestBase;

/// <summary>Counts for one quest: it hears what happens in the game, and writes down how far the player is.</summary>
/// <remarks>Who owns the quest saves it, and is told of each change.</remarks>
public abstract class BaseQuest : IDisposable
{
    /// <summary>Told the id of the quest when it has come further.</summary>
    public event Action<int>? OnQuestUpdate;

    public abstract QuestType QuestType { get; }

    /// <summary>What is asked for.</summary>
    public QuestData QuestData { get; private set; }

    /// <summary>The key of the text that describes it.</summary>
    public string LocalizeKey => QuestData.QuestTarget == QuestTarget.none
        ? $"{QuestData.QuestType}"
        : $"{QuestData.QuestType}_{QuestData.QuestTarget}";

    /// <summary>Where the player's progress stands.</summary>
    protected PlayerQuestBase PlayerQuest { get; private set; } = new();

    /// <summary>What it listens to until it is disposed.</summary>
    protected List<ISubscription> Subscriptions { get; } = [];

    private protected bool IsDoing => PlayerQuest.QuestState == QuestState.doing;

    /// <summary>
    /// Whether nobody could do more for it: all that it is about is found, and raised as far as it goes. It is done then.
    /// </summary>
    private protected virtual bool IsExhausted => false;

    /// <summary>Begins to count. What the player has reached already counts at once, and nobody is told of it.</summary>
    public void InitData(PlayerQuestBase playerQuest, QuestData data, Action<int>? onQuestUpdate)
    {
        Dispose();
        (PlayerQuest, QuestData) = (playerQuest, data);
        OnQuestUpdate = onQuestUpdate;
        RegisterEvents();

        // Whatever is found or raised brings a lasting bonus.
        WorldMessenger.Sub<ReloadEffectMessage>(() => Count(IsExhausted ? QuestData.RequireNumber : 0)).AddTo(Subscriptions);
        TriggerAfterInitData();

        // A later version may ask for less than the player has done already.
        if (IsDoing)
        {
            UpdateProgress(IsExhausted ? QuestData.RequireNumber : 0, notify: false);
        }
    }

    public void Dispose()
    {
        OnQuestUpdate = null;
        Subscriptions.UnsubscribeAll();
    }

    /// <summary>What the player has to do.</summary>
    /// <param name="showProgress">Whether it says 3/10 instead of 10.</param>
    /// <param name="getInEnglish">For reports, whatever language the player reads.</param>
    public virtual string GetDescription(bool showProgress, bool getInEnglish) =>
        Describe(
            LocalizeKey,
            getInEnglish,
            Amount($"{PlayerQuest.QuestProgress}", $"{QuestData.RequireNumber}", showProgress));

    /// <summary>Counts so many more.</summary>
    protected void UpdateProgress(int numberAdd, bool notify) => UpdateProgressCustom(
        (int)Math.Min((long)PlayerQuest.QuestProgress + numberAdd, QuestData.RequireNumber), notify);

    /// <summary>Takes over a number that is known as a whole, such as a level. It may lie beyond the goal.</summary>
    protected void UpdateProgressCustom(int number, bool notify)
    {
        PlayerQuest.QuestProgress = number;
        if (number >= QuestData.RequireNumber && PlayerQuest.QuestState != QuestState.done)
        {
            PlayerQuest.ToQuestState(QuestState.done_not_claim);
        }

        if (notify)
        {
            OnQuestUpdate?.Invoke(PlayerQuest.QuestId);
        }
    }

    /// <summary>Counts something that has just happened, as long as there is anything left to do.</summary>
    protected void Count(int number = 1)
    {
        if (IsDoing && number > 0)
        {
            UpdateProgress(number, notify: true);
        }
    }

    /// <summary>Begins to listen.</summary>
    protected abstract void RegisterEvents();

    /// <summary>Looks at what the player has reached already.</summary>
    protected virtual void TriggerAfterInitData()
    {
    }

    private protected static string Amount(string progress, string require, bool showProgress) =>
        showProgress ? $"{progress}/{require}" : require;

    private protected static string Describe(string key, bool inEnglish, params object[] args) =>
        LocalizeService.GetLocalizeQuest(inEnglish, key, args);
}
