using Boards;
using Player.Message;
using Sound;

namespace Mastery;

/// <summary>
/// The mastery or ascension board, its points that are left, and the buttons to learn nodes and reset them.
/// </summary>
public sealed class PointBoardUI : Column
{
    private readonly PointBoard board;
    private readonly string pointsTextKey;
    private readonly string confirmTextKey;
    private readonly NodeBoardUI boardView;
    private readonly NodeDetail buffDetail;
    private readonly NumberLabel pointTxt = new(TextStyle.Strong with { Size = 40 });
    private readonly ButtonHold enhanceBtn = new(ButtonStyle.Green) { Grow = 1.35f, Height = 92 };
    private readonly SpentButtonUI resetBtn;
    private int selectedId;

    /// <param name="pointsTextKey">The key of the text that explains where the points come from.</param>
    /// <param name="confirmTextKey">The key of the question that the player confirms before a reset.</param>
    public PointBoardUI(PointBoard board, string pointsTextKey, string confirmTextKey)
    {
        this.board = board;
        this.pointsTextKey = pointsTextKey;
        this.confirmTextKey = confirmTextKey;
        boardView = new NodeBoardUI(board.NodeBoard, isSideways: false, OnNewBuffSelected) { Grow = 1 };
        buffDetail = new NodeDetail(board.NodeBoard);
        enhanceBtn.Clicked = OnClickLearn;
        resetBtn = new SpentButtonUI(MoneyType.gem, Text(LocalizeConstant.RESET), ButtonStyle.Blue)
        {
            Grow = 1,
            Height = 92,
            Clicked = OnClickReset,
        };
        selectedId = board.NodeBoard.Nodes[0].Id;
        Gap = 16;
        Children =
        [
            boardView,
            buffDetail,
            new SheetActionBar { Children = [MakePointsButton(), resetBtn, enhanceBtn] },
        ];
    }

    /// <summary>Updates everything. The selected node stays selected.</summary>
    public void Open()
    {
        boardView.ReloadData();
        OnNewBuffSelected(selectedId);
    }

    protected override void Created()
    {
        WorldMessenger.Sub<MoneyType>(type =>
        {
            if (type == MoneyType.gem)
            {
                LoadButtonIfEnabled();
            }
        }).AddTo(this);

        // A new hero gives a mastery point.
        WorldMessenger.Sub<EarnHeroMessage>(LoadButtonIfEnabled).AddTo(this);
    }

    private BaseButtonUI MakePointsButton() => new()
    {
        Height = 74,
        MinWidth = 216,
        Padding = (22, 0),
        Gap = 16,
        Background = "ui/pill",
        Clicked = () => UIService.ShowToastNotification(Text(pointsTextKey)),
        Children = [new Label(Text(LocalizeConstant.BOARD_POINTS), TextStyle.Secondary), pointTxt],
    };

    private void OnNewBuffSelected(int id)
    {
        selectedId = id;
        boardView.Select(id);
        buffDetail.SetData(id);
        LoadButton();
    }

    private void LoadButtonIfEnabled()
    {
        if (IsEnabled)
        {
            LoadButton();
        }
    }

    private void LoadButton()
    {
        pointTxt.Set(board.Points);
        var canLearn = board.NodeBoard.CanLearn(selectedId);
        enhanceBtn.Visible = canLearn;
        if (canLearn)
        {
            enhanceBtn.Text = Text(LocalizeConstant.LEARN_X, board.NodeBoard.Find(selectedId)!.Cost);
            enhanceBtn.SetSprite(board.CanEnhance(selectedId));
        }

        if (!board.CanLearn(selectedId))
        {
            // The player may still hold the button. The next click would only be refused.
            enhanceBtn.StopHolding();
        }

        resetBtn.Visible = board.HasLearned();
        resetBtn.SetData(MasteryConstant.RESET_COST, board.CanReset());
    }

    private void OnClickLearn()
    {
        var result = board.Learn(selectedId);
        Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.enhance_stat));
        if (result.LogicCode != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(result.LogicCode);
        }

        Open();
    }

    private void OnClickReset()
    {
        if (!board.CanReset())
        {
            UIService.ShowLogicCodePopup(LogicCode.NOT_ENOUGH_RESOURCES);
            return;
        }

        UIService.OpenModalPopupConfirm(OnClickYesReset, Text(confirmTextKey)).Forget();
    }

    private void OnClickYesReset()
    {
        var result = board.Reset();
        if (result.LogicCode != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(result.LogicCode);
        }

        Open();
    }
}
