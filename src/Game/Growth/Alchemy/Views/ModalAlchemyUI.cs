using Boards;
using Research;
using Research.Message;
using Sound;
using Tutorial;

[assembly: ModalView<ModalAlchemyUI>(ModalType.modal_alchemy)]

namespace Research;

/// <summary>The modal of alchemy: the board of researches, and the buttons for the selected one.</summary>
public sealed partial class ModalAlchemyUI : Modal
{
    private const float ScrollTime = 0.25f;
    private const float ButtonHeight = 112;

    private readonly NodeBoardUI board;
    private readonly NodeDetail detail;
    private readonly Label durationTxt = new(TextStyle.Strong);
    private readonly Row durationRow;
    private readonly ProgressBar progress = new(BarStyle.Green) { Height = 84 };
    private readonly TimeRemainUI timeRemain = new(hasClock: true) { Anchor = Anchor.Middle, Style = TextStyle.Title with { Size = 36 } };
    private readonly SpentButtonUI enhanceBtn = new(MoneyType.ore, Text(LocalizeConstant.RESEARCH))
    {
        Grow = 1,
        Height = ButtonHeight,
        MaxWidth = 580,
    };
    private readonly SpentButtonUI skipGemBtn = new(MoneyType.gem, Text(LocalizeConstant.FINISH)) { Grow = 1, Height = ButtonHeight };
    private readonly AdsButtonUI adsBtn = new() { Grow = 1, Height = ButtonHeight };
    private readonly MaxLevelLabel enhanceMaxObj = new() { Height = ButtonHeight };
    private readonly Dictionary<int, Node> clocks = [];
    private int currentSelectedId;

    public ModalAlchemyUI()
    {
        board = new NodeBoardUI(Service.Board, isSideways: true, OnNewBuffSelected)
        {
            Height = 680,
            IsConnectionLit = static connection => Service.Board.GetLevel(connection.Id) >= connection.Level,
        };
        detail = new NodeDetail(Service.Board, AlchemyService.GetName);
        durationRow = new Row
        {
            Background = "ui/well",
            Height = 84,
            Padding = (20, 0, 26, 0),
            Gap = 18,
            Children =
            [
                new Picture("icon_menu/clock") { Size = 52 },
                new Label(Text(LocalizeConstant.RESEARCH_TAKES), TextStyle.Strong) { Grow = 1 },
                durationTxt,
            ],
        };
        progress.Add(timeRemain);
        enhanceBtn.Clicked = OnClickLearn;
        skipGemBtn.Clicked = OnClickedSkipGemBtn;
        adsBtn.Clicked = () => Service.ReduceTimeByAd(isWatched =>
        {
            if (isWatched)
            {
                ReloadData();
            }
        });
    }

    private static AlchemyService Service => PlayerService.AlchemyService;

    public override void Initialize(object[] args)
    {
        Service.CheckResearchUpdateSuccess();
        WorldMessenger.Sub<ResearchBuffLearned>(() =>
        {
            ReloadData();
            CheckShowModalResearchUpdateSuccess();
        }).AddTo(this);
        WorldMessenger.Sub<MoneyType>(type =>
        {
            if (type is MoneyType.ore or MoneyType.gem)
            {
                LoadButton();
            }
        }).AddTo(this);
        WorldMessenger.Sub<NewDayMessage>(LoadButton).AddTo(this);
        currentSelectedId = FindInitialSelection();
        ReloadData();
    }

    public override void DidPushEnter()
    {
        board.ScrollTo(board.Find(currentSelectedId)!, ScrollTime);
        CheckShowModalResearchUpdateSuccess();
    }

    // A research may have finished while another modal was on top.
    public override void DidPopEnter() => CheckShowModalResearchUpdateSuccess();

    /// <summary>
    /// Lets the tutorial hand point at the first research, or if it is selected, at the button to begin it.
    /// </summary>
    public void ShowTutorialHand()
    {
        var firstId = Service.Board.Nodes[0].Id;
        TutorialHand.PointAt(
            this, currentSelectedId == firstId ? enhanceBtn : board.Find(firstId)!, TutorialHandDirection.right_up, afterFrames: 3);
    }

    public void HideTutorialHand() => TutorialHand.Hide(this);

    protected override Node Build() => new ModalPanel(Text("feature_name_research"))
    {
        Hue = Hues.Alchemy,
        TitleIcon = "icon_expedition/alchemy",
        HasCloseButton = true,
        Width = 1020,
        Gap = 18,
        Children =
        [
            new CurrencyMoneyIconUI(MoneyType.ore) { Anchor = Anchor.Left },
            board,
            detail,

            // The height is the same in each state, so that the board doesn't move while the player clicks on it.
            new Column
            {
                Height = 84 + 18 + ButtonHeight,
                Gap = 18,
                Align = Anchor.FillWidth,
                Children =
                [
                    durationRow,
                    progress,
                    new Row { Gap = 24, Align = Anchor.Middle, Children = [adsBtn, skipGemBtn, enhanceBtn] },
                    enhanceMaxObj,
                ],
            },
        ],
    };

    /// <summary>Returns the id of the research in progress, or else of the one to begin next.</summary>
    private static int FindInitialSelection()
    {
        if (Service.IsHasResearchUpdate(out var runningId) && Service.Board.Find(runningId) is not null)
        {
            return runningId;
        }

        var allNodes = Service.Board.Nodes;
        return (allNodes.FirstOrDefault(static node => Service.CanEnhance(node.Id)) ??
            allNodes.Where(static node => Service.CanBeginResearch(node.Id))
                .MinBy(static node => Service.GetUpdateCost(node.Id).GetValueInDouble()) ??
            allNodes[0]).Id;
    }

    private void OnNewBuffSelected(int id)
    {
        currentSelectedId = id;
        board.Select(id);
        LoadData();
        if (TutorialHand.IsPointing(this))
        {
            ShowTutorialHand();
        }
    }

    private void ReloadData()
    {
        board.ReloadData();
        foreach (var clock in clocks.Values)
        {
            clock.Active = false;
        }

        if (Service.IsHasResearchUpdate(out var runningId) && board.Find(runningId) is { } element)
        {
            if (!clocks.TryGetValue(runningId, out var clock))
            {
                clocks[runningId] = clock = element.Add(new Picture("icon_menu/clock")
                {
                    Size = 54,
                    Floats = true,
                    Anchor = Anchor.TopRight,
                    Offset = new Vector2(12, -12),
                });
            }

            clock.Active = true;
        }

        OnNewBuffSelected(currentSelectedId);
    }

    private void LoadData()
    {
        detail.SetData(currentSelectedId);
        var isRunning = Service.IsHasResearchUpdate(out var runningId);
        progress.Active = isRunning;
        if (isRunning)
        {
            // If another research is selected, the bar names the one in progress, which has to end first.
            var name = runningId != currentSelectedId && Service.Board.Find(runningId) is { } node ? AlchemyService.GetName(node) : "";
            timeRemain.SetData(
                Service.GetUpdateTimeRemain().Left, OnCountDownFinish, showDays: true, onTick: LoadSkipGemBtn, text: name);
        }

        durationRow.Active = runningId != currentSelectedId && !Service.Board.IsMaxLevel(currentSelectedId);
        if (durationRow.Active)
        {
            durationTxt.Text = Service.GetUpdateTimeConfig(currentSelectedId).ToStringForDisplay(showDays: true);
        }

        LoadButton();
    }

    private void LoadButton()
    {
        var isRunning = Service.IsUpdate(currentSelectedId);
        skipGemBtn.Active = adsBtn.Active = isRunning;
        enhanceBtn.Active = Service.CanBeginResearch(currentSelectedId);
        enhanceMaxObj.Active = !Service.IsHasResearchUpdate(out _) && Service.Board.IsMaxLevel(currentSelectedId);
        if (isRunning)
        {
            adsBtn.SetData(Service.Ads.DailyLimit - Service.Ads.AdsLeft, Service.Ads.DailyLimit, canWatchAd: true);
            adsBtn.SetSprite(Service.Ads.CanWatch);
        }
        else if (enhanceBtn.Active)
        {
            var canEnhance = Service.CanEnhance(currentSelectedId);
            enhanceBtn.SetData(Service.GetUpdateCost(currentSelectedId), canEnhance);
            enhanceBtn.SetNoti(canEnhance);
        }

        LoadSkipGemBtn();
    }

    private void LoadSkipGemBtn()
    {
        var (timeLeft, totalTime) = Service.GetUpdateTimeRemain();
        progress.Value = totalTime > TimeSpan.Zero ? 1 - (float)(timeLeft / totalTime) : 1;
        skipGemBtn.SetData(Service.GetCostReduceTime(), Service.CanReduceTimeByGem());
    }

    private void OnCountDownFinish()
    {
        // If this finishes the research, a message reloads the modal. Otherwise the countdown has to be set again.
        if (!Service.CheckResearchUpdateSuccess())
        {
            ReloadData();
        }
    }

    private void OnClickLearn()
    {
        var code = Service.EnhanceResearch(currentSelectedId).LogicCode;
        if (code == LogicCode.SUCCESS)
        {
            Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.enhance_stat));
        }
        else
        {
            UIService.OpenModalAsync(ModalType.modal_not_enough_ore, args: (Action)ReloadData).Forget();
        }

        ReloadData();
    }

    private void OnClickedSkipGemBtn()
    {
        var code = Service.ReduceTimeByGem().LogicCode;
        if (code != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
        }
    }

    private void CheckShowModalResearchUpdateSuccess()
    {
        if (UIController.Modals.Current == this && Service.TakeFinishedResearchId() is { } id)
        {
            UIService.OpenModalAsync(ModalType.modal_alchemy_completed, args: id).Forget();
        }
    }
}
