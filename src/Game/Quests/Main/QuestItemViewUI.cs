using QuestBase;

namespace Quest;

/// <summary>A row in a list of quests: text, progress, rewards, and the button that claims them.</summary>
/// <remarks>
/// The row updates itself when the quest progresses, and can be reused for another quest at any time.
/// </remarks>
public sealed class QuestItemViewUI : Row
{
    public const float RowHeight = 154;

    private const float ButtonWidth = 210;
    private const int MaxRewards = 3;
    private static readonly TextStyle ClaimedStyle = TextStyle.Strong with { Color = Palette.Muted };

    private readonly Picture picture = new() { Size = 84, Anchor = Anchor.Middle };
    private readonly Label description = new(TextStyle.Strong);
    private readonly QuestProcessUI processUI = new(36) { Width = 260 };
    private readonly InlineReward[] rewardUIs =
        [.. Enumerable.Range(0, MaxRewards).Select(static _ => new InlineReward(54))];

    private readonly QuestButtonUI questButton = new() { Width = ButtonWidth, Height = 106 };
    private readonly AdsButtonUI adBtn = new(ButtonStyle.Gold, Text(LocalizeConstant.CLAIM))
    {
        Width = ButtonWidth,
        Height = 106,
    };

    private readonly Picture completedObj = new("icon_menu/check") { Size = 82, Margin = ((ButtonWidth - 82) / 2, 0) };

    private PlayerQuestBase? playerQuest;
    private bool isQuestAd;
    private Action<int>? callback;

    public QuestItemViewUI()
    {
        Padding = (18, 12, 22, 18);
        Gap = 20;
        adBtn.Clicked = OnClickClaimQuest;
        Children =
        [
            new Box { Size = 106, Background = "ui/well", Children = [picture] },
            new Column
            {
                Grow = 1,
                Gap = 8,
                Children = [description, new Row { Gap = 22, Children = [processUI, .. rewardUIs] }],
            },
            questButton,
            adBtn,
            completedObj,
        ];
    }

    public Node ClaimButton => isQuestAd ? adBtn : questButton;

    /// <summary>Shows a quest.</summary>
    /// <param name="quest">The quest with the player's progress.</param>
    /// <param name="isAd">Whether an ad must be watched to claim it.</param>
    /// <param name="rewards">The rewards. There is room for three.</param>
    /// <param name="claim">Called with the id of the quest when the player claims it.</param>
    public void SetData(PlayerQuestBase quest, bool isAd, IReadOnlyList<ResourceItem> rewards, Action<int> claim)
    {
        Unsubscribe();
        (playerQuest, isQuestAd, callback) = (quest, isAd, claim);
        picture.Key = quest.BaseQuest is { } task ? QuestPictures.Find(task.QuestData) : "";
        description.Text = quest.BaseQuest?.GetDescription(showProgress: false, getInEnglish: false) ?? "";
        for (var i = 0; i < MaxRewards; i++)
        {
            rewardUIs[i].Active = i < rewards.Count;
            if (i < rewards.Count)
            {
                rewardUIs[i].InitData(rewards[i], isShowPreview: true);
            }
        }

        quest.BaseQuest?.OnQuestUpdate += HandleOnQuestUpdate;
        UpdateData();
    }

    /// <summary>Shows the current progress.</summary>
    public void UpdateData()
    {
        if (playerQuest is null)
        {
            return;
        }

        var isClaimable = playerQuest.QuestState == QuestState.done_not_claim;
        var isDone = playerQuest.QuestState == QuestState.done;
        processUI.SetData(playerQuest);
        Background = isClaimable ? "ui/row_highlight" : "ui/row";
        picture.Alpha = isDone ? 0.5f : 1;
        description.Style = isDone ? ClaimedStyle : TextStyle.Strong;
        completedObj.Active = isDone;
        questButton.Active = !isDone && !isQuestAd;
        questButton.SetData(isClaimable, OnClickClaimQuest);
        questButton.SetNoti(isClaimable);
        adBtn.Active = !isDone && isQuestAd;
        adBtn.SetInteractable(isClaimable);
        adBtn.SetNoti(isClaimable);
    }

    protected override void Destroyed() => Unsubscribe();

    private void Unsubscribe() => playerQuest?.BaseQuest?.OnQuestUpdate -= HandleOnQuestUpdate;

    private void HandleOnQuestUpdate(int questId) => UpdateData();

    private void OnClickClaimQuest() => callback?.Invoke(playerQuest!.QuestId);
}
