/*
 * Shows one battle pass quest with its reward, progress and reset time, and lets the player claim
 * it. The constructor lays out the fixed parts from the config row, and ReloadData fills in all
 * that depends on progress or on the premium track. ReloadData runs at the end of construction, on
 * each update of the quest while the card is enabled, and after a claim attempt.
 */
using Quest;
using QuestBase;
using SkiaSharp;

namespace BattlePass;

/// <summary>The card of a quest of the battle pass.</summary>
public sealed class BattlePassQuestElement : Column
{
    private static readonly SKColor DailyColor = new(0xFF8FD3FF);

    private readonly BattlePassService service = PlayerService.BattlePassService;
    private readonly PlayerBattlePassQuest playerQuest;
    private readonly BattlePassQuestCsv questdata;
    private readonly TimeRemainUI resetTimeTxt = new() { Anchor = Anchor.Top, Style = TextStyle.Secondary with { Heavy = true } };
    private readonly Label questDescriptionTxt = new(TextStyle.Strong) { Align = TextAlign.Center, Wraps = true, Grow = 1 };
    private readonly QuestProcessUI progressFillImg = new(36);
    private readonly QuestButtonUI claimBtn = new() { Height = 100 };
    private readonly Row lockObj = new()
    {
        Height = 100,
        Gap = 8,
        Align = Anchor.Middle,
        Children =
        [
            new Picture("icon_menu/lock") { Size = 52 },
            new Label(Text(LocalizeConstant.PREMIUM), TextStyle.Strong) { Color = Palette.Gold },
        ],
    };

    private readonly Box doneObj = new()
    {
        Height = 100,
        Children = [new Picture("icon_menu/check") { Size = 82, Anchor = Anchor.Middle }],
    };

    public BattlePassQuestElement(PlayerBattlePassQuest playerQuest)
    {
        this.playerQuest = playerQuest;
        // The row is looked up once, so the reset type, reward and colours set below stay fixed
        // for the life of the card.
        questdata = service.GetQuestData(playerQuest);
        Width = 300;
        Padding = (20, 16, 20, 22);
        Gap = 12;
        Children =
        [
            new Label(Text(
                questdata.ResetType == QuestResetType.none ? LocalizeConstant.PACK_ONCE : $"{questdata.ResetType}"), TextStyle.Strong)
            {
                Align = TextAlign.Center,
                Color = questdata.ResetType == QuestResetType.daily ? DailyColor : Palette.Gold,
            },
            new Box { Height = 34, Children = [resetTimeTxt] },
            new Column
            {
                Background = "ui/well",
                Padding = (0, 14, 0, 8),
                Children =
                [
                    new Picture("icon_menu/battle_pass") { Size = 96, Anchor = Anchor.Top },
                    new Label($"+{questdata.ExpReward}", TextStyle.Heading) { Align = TextAlign.Center },
                ],
            },
            questDescriptionTxt,
            progressFillImg,
            claimBtn,
            lockObj,
            doneObj,
        ];
        ReloadData();
    }

    /// <summary>Shows the current progress.</summary>
    public void ReloadData()
    {
        // A quest without a BaseQuest gets an empty description.
        questDescriptionTxt.Text = playerQuest.BaseQuest?.GetDescription(showProgress: false, getInEnglish: false) ?? "";
        progressFillImg.SetData(playerQuest);
        var isClaimable = playerQuest.QuestState == QuestState.done_not_claim;
        // Exactly one of lock, check mark and button is shown, and the order decides: the lock
        // comes before the quest's state, then done, then the button for all other states. A
        // premium quest in done_not_claim without the premium track therefore shows the lock.
        lockObj.Active = questdata.IsPremium && !service.IsUnlockPremium();
        doneObj.Active = !lockObj.Active && playerQuest.QuestState == QuestState.done;
        claimBtn.Active = !lockObj.Active && !doneObj.Active;
        claimBtn.SetData(isClaimable, OnClickClaim);
        claimBtn.SetNoti(isClaimable);
        // The highlight also asks for a visible button, so a finished quest behind the lock keeps
        // the plain background.
        Background = isClaimable && claimBtn.Active ? "ui/row_highlight" : "ui/row";
        resetTimeTxt.Active = questdata.ResetType != QuestResetType.none;
        if (resetTimeTxt.Active)
        {
            // The time left is worked out anew on each reload; quests of type none have no reset
            // and skip this.
            resetTimeTxt.SetData(playerQuest.GetResetTime(questdata.ResetType) - TimeService.CurrentTime, showDays: true);
        }
    }

    /// <summary>
    /// The handler is attached only while the card is enabled, and Disabled must remove the same
    /// one, or the quest would go on calling a hidden card.
    /// </summary>
    protected override void Enabled() => playerQuest.BaseQuest?.OnQuestUpdate += OnQuestUpdate;

    protected override void Disabled() => playerQuest.BaseQuest?.OnQuestUpdate -= OnQuestUpdate;

    /// <summary>
    /// The id can be ignored because the subscription is on this card's own quest.
    /// </summary>
    private void OnQuestUpdate(int questId) => ReloadData();

    private void OnClickClaim()
    {
        var code = service.OnClaimQuest(playerQuest.QuestId).LogicCode;
        if (code != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
        }

        // Runs after a refusal too, so the card shows the quest's state whatever the claim
        // returned.
        ReloadData();
    }
}
