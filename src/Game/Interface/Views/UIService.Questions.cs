using Gameplay.Mode;

namespace UI;

public static partial class UIService
{
    /// <summary>Asks the player something. One of the two calls comes, once, when the question has gone.</summary>
    /// <param name="onClickYes">Called when the player said yes.</param>
    /// <param name="content">The question.</param>
    /// <param name="textYes">What the button for yes says, if not yes.</param>
    /// <param name="textNo">What the button for no says, if not no.</param>
    /// <param name="onClickNo">Called when it was closed in any other way.</param>
    /// <param name="playAnimation">Whether it takes its time.</param>
    /// <param name="haveNoButton">Whether there is a button for no.</param>
    /// <param name="reverseButton">Whether yes stands on the left.</param>
    /// <param name="aboveActivities">Whether it must be seen whatever activity is shown, as while the game starts.</param>
    public static Task OpenModalPopupConfirm(Action? onClickYes, string content, string textYes = "", string textNo = "",
        Action? onClickNo = null, bool playAnimation = true, bool haveNoButton = true, bool reverseButton = false,
        bool aboveActivities = false) => Ask(ModalType.modal_pop_up_confirm, onClickYes, content, textYes, textNo, onClickNo,
        playAnimation, haveNoButton, reverseButton, aboveActivities);

    /// <summary>
    /// Asks about a dungeon, like <see cref="OpenModalPopupConfirm"/>, but only its button says no: who closes it otherwise
    /// leaves all as it is.
    /// </summary>
    public static Task OpenModalPopupDungeonConfirm(Action? onClickYes, string content, string textYes = "",
        string textNo = "", Action? onClickNo = null, bool playAnimation = true, bool haveNoButton = true,
        bool reverseButton = false) => Ask(ModalType.modal_pop_up_dungeon_confirm, onClickYes, content, textYes, textNo,
        onClickNo, playAnimation, haveNoButton, reverseButton);

    /// <summary>Asks about something that cannot be undone, like <see cref="OpenModalPopupConfirm"/>.</summary>
    public static Task OpenModalPopupWarning(Action? onClickYes, string content, Action? onClickCancel = null,
        bool playAnimation = true, bool haveNoButton = true, bool reverseButton = false) => Ask(
        ModalType.modal_pop_up_warning, onClickYes, content, "", "", onClickCancel, playAnimation, haveNoButton,
        reverseButton);

    /// <summary>Leaves the battle for another place. Who would leave a giant is asked first, as it won't be there later.</summary>
    /// <param name="go">Goes there.</param>
    public static void LeaveBattle(Action go)
    {
        if (ManagerModeBase.Instance is { IsGiantThere: true })
        {
            OpenModalPopupConfirm(go, Text(LocalizeConstant.LEAVE_BOSS), Text(LocalizeConstant.GO)).Forget();
        }
        else
        {
            go();
        }
    }

    /// <summary>Lets the player choose how often something is done at once.</summary>
    /// <param name="onSweep">Called with the number, if it is not 0, once the question has gone.</param>
    /// <param name="resourceItem">What each time takes one of, and how much of that the player has.</param>
    /// <param name="sweepAdQuantity">How often an ad can pay instead.</param>
    /// <param name="title">The title.</param>
    /// <param name="description">What it is.</param>
    /// <param name="sweepButtonName">The button that begins it.</param>
    public static Task OpenModalSweepConfirm(Action<int> onSweep, ResourceItem resourceItem, int sweepAdQuantity,
        string title, string description, string sweepButtonName) => OpenModalAsync(
        ModalType.modal_sweep_confirm,
        args: new SweepConfirmData(title, description, sweepButtonName, resourceItem, sweepAdQuantity, onSweep));

    private static Task Ask(ModalType type, Action? onYes, string content, string textYes, string textNo, Action? onNo,
        bool playAnimation, bool haveNoButton, bool reverseButton, bool aboveActivities = false)
    {
        var isWarning = type == ModalType.modal_pop_up_warning;
        var question = new ModalConfirmData(
            Text(isWarning ? LocalizeConstant.WARNING : LocalizeConstant.NOTICE),
            content,
            Or(textYes, LocalizeConstant.CONFIRM),
            Or(textNo, isWarning ? LocalizeConstant.CANCEL : LocalizeConstant.NO))
        {
            OnYesClick = onYes,
            OnNoClick = onNo,
            HaveNoButton = haveNoButton,
            ReverseButton = reverseButton,
            NeedsAnswer = type == ModalType.modal_pop_up_dungeon_confirm,
        };
        return OpenModalIn(aboveActivities ? UIController.ModalPreview : UIController.Modals, type, playAnimation, true,
            Dim, [question]);
    }

    private static string Or(string text, string key) => text.Length > 0 ? text : Text(key);
}
