using Gameplay.Mode;

namespace UI;

public static partial class UIService
{
    /// <summary>Asks the player a question. After the modal has closed, one of the two actions is called.</summary>
    /// <param name="onClickYes">Called when the player said yes.</param>
    /// <param name="content">The question.</param>
    /// <param name="textYes">The text of the yes button, or an empty one for the usual text.</param>
    /// <param name="textNo">The text of the no button, or an empty one for the usual text.</param>
    /// <param name="onClickNo">Called when the player said no, or closed the modal without an answer.</param>
    /// <param name="playAnimation">Whether the modal appears with an animation.</param>
    /// <param name="haveNoButton">Whether there is a button for no.</param>
    /// <param name="reverseButton">Whether the yes button is on the left.</param>
    /// <param name="aboveActivities">Whether the modal opens above the layer of activities, as while the game starts.</param>
    public static Task OpenModalPopupConfirm(Action? onClickYes, string content, string textYes = "", string textNo = "",
        Action? onClickNo = null, bool playAnimation = true, bool haveNoButton = true, bool reverseButton = false,
        bool aboveActivities = false) => AskQuestion(ModalType.modal_pop_up_confirm, onClickYes, content, textYes, textNo, onClickNo,
        playAnimation, haveNoButton, reverseButton, aboveActivities);

    /// <summary>
    /// Asks a question about a dungeon, like <see cref="OpenModalPopupConfirm"/>. But if the modal is closed without a
    /// click on one of the buttons, neither action is called.
    /// </summary>
    public static Task OpenModalPopupDungeonConfirm(Action? onClickYes, string content, string textYes = "",
        string textNo = "", Action? onClickNo = null, bool playAnimation = true, bool haveNoButton = true,
        bool reverseButton = false) => AskQuestion(ModalType.modal_pop_up_dungeon_confirm, onClickYes, content, textYes, textNo,
        onClickNo, playAnimation, haveNoButton, reverseButton);

    /// <summary>Asks whether to do what cannot be undone, like <see cref="OpenModalPopupConfirm"/>.</summary>
    public static Task OpenModalPopupWarning(Action? onClickYes, string content, Action? onClickCancel = null,
        bool playAnimation = true, bool haveNoButton = true, bool reverseButton = false) => AskQuestion(
        ModalType.modal_pop_up_warning, onClickYes, content, "", "", onClickCancel, playAnimation, haveNoButton,
        reverseButton);

    /// <summary>Leaves the battle. In a fight with a big boss the player is asked first: it can't be resumed.</summary>
    /// <param name="leave">Opens the battle mode or view for which the player leaves.</param>
    public static void LeaveBattle(Action leave)
    {
        if (ManagerModeBase.Instance is { IsBigBossFight: true })
        {
            OpenModalPopupConfirm(leave, Text(LocalizeConstant.LEAVE_BOSS), Text(LocalizeConstant.GO)).Forget();
        }
        else
        {
            leave();
        }
    }

    /// <summary>Lets the player choose how often something is done at once.</summary>
    /// <param name="onSweep">Called with the chosen number, if it is not 0, after the modal has closed.</param>
    /// <param name="resourceItem">The currency that is spent each time, and how much of it the player has.</param>
    /// <param name="sweepAdQuantity">How many more times are possible without the currency.</param>
    /// <param name="title">The title.</param>
    /// <param name="description">The description.</param>
    /// <param name="sweepButtonName">The text of the button that starts it.</param>
    public static Task OpenModalSweepConfirm(Action<int> onSweep, ResourceItem resourceItem, int sweepAdQuantity,
        string title, string description, string sweepButtonName) => OpenModalAsync(
        ModalType.modal_sweep_confirm,
        args: new SweepConfirmData(title, description, sweepButtonName, resourceItem, sweepAdQuantity, onSweep));

    private static Task AskQuestion(ModalType type, Action? onYes, string content, string textYes, string textNo, Action? onNo,
        bool playAnimation, bool haveNoButton, bool reverseButton, bool aboveActivities = false)
    {
        var isWarning = type == ModalType.modal_pop_up_warning;
        var question = new ModalConfirmData(
            Text(isWarning ? LocalizeConstant.WARNING : LocalizeConstant.NOTICE),
            content,
            TextOrDefault(textYes, LocalizeConstant.CONFIRM),
            TextOrDefault(textNo, isWarning ? LocalizeConstant.CANCEL : LocalizeConstant.NO))
        {
            OnYesClick = onYes,
            OnNoClick = onNo,
            HaveNoButton = haveNoButton,
            IsYesOnLeft = reverseButton,
            NeedsAnswer = type == ModalType.modal_pop_up_dungeon_confirm,
        };
        return OpenModalIn(aboveActivities ? UIController.ModalPreview : UIController.Modals, type, playAnimation, true,
            BackdropAlpha, [question]);
    }

    private static string TextOrDefault(string text, string key) => text.Length > 0 ? text : Text(key);
}
