using Effect;

namespace QuestBase;

/// <summary>Counts the progress of one quest, by subscribing to the messages that matter for its type.</summary>
/// <remarks>
/// When <see cref="OnQuestUpdate"/> is raised, the service that owns the quest marks its collection as changed.
/// </remarks>
public abstract class BaseQuest : IDisposable
{
    /// <summary>Raised with the id of the quest when its progress has changed.</summary>
    public event Action<int>? OnQuestUpdate;

    public abstract QuestType QuestType { get; }

    /// <summary>What the quest asks for.</summary>
    public QuestData QuestData { get; private set; }

    /// <summary>The key of the text that describes the quest.</summary>
    public string LocalizeKey => QuestData.QuestTarget == QuestTarget.none
        ? $"{QuestData.QuestType}"
        : $"{QuestData.QuestType}_{QuestData.QuestTarget}";

    /// <summary>The saved progress, which this object changes.</summary>
    protected PlayerQuestBase PlayerQuest { get; private set; } = new();

    /// <summary>The subscriptions that end with <see cref="Dispose"/>.</summary>
    protected List<ISubscription> Subscriptions { get; } = [];

    private protected bool IsInProgress => PlayerQuest.QuestState == QuestState.doing;

    /// <summary>
    /// Whether nothing is left that could count, such as another relic to find or to enhance. The quest is done then.
    /// </summary>
    private protected virtual bool HasNothingLeftToCount => false;

    /// <summary>
    /// Starts counting. What the player has already reached counts at once, without <see cref="OnQuestUpdate"/>.
    /// </summary>
    public void InitData(PlayerQuestBase playerQuest, QuestData data, Action<int>? onQuestUpdate)
    {
        Dispose();
        (PlayerQuest, QuestData) = (playerQuest, data);
        OnQuestUpdate = onQuestUpdate;
        if (!IsInProgress)
        {
            // An update may have changed what the quest asks for since it was done. Players would see 300/150 or 3/75.
            playerQuest.QuestProgress = data.RequireNumber;
        }

        RegisterEvents();

        // Everything that quests ask to find or to raise has a lasting effect. So this message tells when nothing more is left.
        WorldMessenger.Sub<ReloadEffectMessage>(
            () => AddProgress(HasNothingLeftToCount ? QuestData.RequireNumber : 0)).AddTo(Subscriptions);
        TriggerAfterInitData();

        // A new version of the game may require less than the player has done already.
        if (IsInProgress)
        {
            UpdateProgress(HasNothingLeftToCount ? QuestData.RequireNumber : 0, notify: false);
        }
    }

    public void Dispose()
    {
        OnQuestUpdate = null;
        Subscriptions.UnsubscribeAll();
    }

    /// <summary>Returns the text that tells the player what to do.</summary>
    /// <param name="showProgress">Whether it says 3/10 instead of 10.</param>
    /// <param name="getInEnglish">Whether the text is always English, as reports need it.</param>
    public virtual string GetDescription(bool showProgress, bool getInEnglish) =>
        Translate(
            LocalizeKey,
            getInEnglish,
            FormatCount($"{PlayerQuest.QuestProgress}", $"{QuestData.RequireNumber}", showProgress));

    /// <summary>Adds to the progress, up to the number that is required.</summary>
    protected void UpdateProgress(int numberAdd, bool notify) => UpdateProgressCustom(
        (int)Math.Min((long)PlayerQuest.QuestProgress + numberAdd, QuestData.RequireNumber), notify);

    /// <summary>Sets the progress to a total, such as a level. It may exceed the number that is required.</summary>
    protected void UpdateProgressCustom(int number, bool notify)
    {
        // A quest that was done before an update asked for more stays full.
        PlayerQuest.QuestProgress = IsInProgress ? number : Math.Max(number, QuestData.RequireNumber);
        if (number >= QuestData.RequireNumber && PlayerQuest.QuestState != QuestState.done)
        {
            PlayerQuest.ToQuestState(QuestState.done_not_claim);
        }

        if (notify)
        {
            OnQuestUpdate?.Invoke(PlayerQuest.QuestId);
        }
    }

    /// <summary>Adds to the progress and raises <see cref="OnQuestUpdate"/>, unless the quest is done.</summary>
    protected void AddProgress(int number = 1)
    {
        if (IsInProgress && number > 0)
        {
            UpdateProgress(number, notify: true);
        }
    }

    /// <summary>Subscribes to the messages that advance the quest.</summary>
    protected abstract void RegisterEvents();

    /// <summary>Counts what the player has already reached.</summary>
    protected virtual void TriggerAfterInitData()
    {
    }

    private protected static string FormatCount(string progress, string require, bool showProgress) =>
        showProgress ? $"{progress}/{require}" : require;

    private protected static string Translate(string key, bool inEnglish, params object[] args) =>
        LocalizeService.GetLocalizeQuest(inEnglish, key, args);
}
