using PubSub.Scope;
using Tutorial.Message;

namespace UI;

/// <summary>Opens and closes the views of the game.</summary>
/// <remarks>
/// The returned tasks end when the view has appeared or disappeared. Without animation that is when the call returns,
/// if no other view is opening or closing.
/// If a view can't be created, a toast says so, and the game goes on.
/// </remarks>
public static partial class UIService
{
    private const float BackdropAlpha = 0.7f;

    /// <summary>Whether no sheet is open on the main screen. Only the menu bar sets this.</summary>
    public static bool IsInMainMenu
    {
        get => Game.Current.Single<State>().IsInMainMenu;
        set => Game.Current.Single<State>().IsInMainMenu = value;
    }

    /// <summary>Whether the main screen is open, and no sheet is. In a dungeon it is not open.</summary>
    public static bool IsMainScreenUncovered => IsInMainMenu && UIController.Screens.CurrentKey == ScreenType.screen_main_menu;

    /// <summary>Whether the main screen is visible: no sheet is open, or one that is beside the battle.</summary>
    public static bool IsMainScreenVisible =>
        IsMainScreenUncovered || UIController.Screens.Current is ScreenMainMenu { HasSheetBesideBattle: true };

    /// <summary>Whether the main screen is open without a sheet, modal or activity, so that a popup may open.</summary>
    public static bool CanShowPopup => IsMainScreenUncovered && HasNoModalOrActivity;

    private static bool HasNoModalOrActivity =>
        UIController.Modals is { Count: 0, IsInTransition: false } && UIController.Activities.Count == 0;

    /// <summary>Opens the main screen, without animation.</summary>
    public static async Task<ScreenMainMenu?> OpenScreenMainMenuAsync()
    {
        await UIController.Screens.WaitForTransition();
        if (UIController.Screens.Current is ScreenMainMenu open)
        {
            return open;
        }

        await OpenScreenAsync(ScreenType.screen_main_menu, playAnimation: false);
        return UIController.Screens.Current as ScreenMainMenu;
    }

    /// <summary>Opens a screen above the present one, which is hidden, once no other is opening or closing.</summary>
    public static async Task OpenScreenAsync(ScreenType screenType, bool playAnimation = true, params object[] args)
    {
        await UIController.Screens.WaitForTransition();
        await UIController.Screens.Push(screenType, playAnimation, args);
        WorldMessenger.Pub<TutorialScope, TutorialScreenOpen>(new TutorialScreenOpen(screenType));
    }

    /// <summary>Closes the present screen and returns to the one before.</summary>
    public static async Task CloseScreenAsync(bool playAnimation = true)
    {
        await UIController.Screens.WaitForTransition();
        await UIController.Screens.Pop(playAnimation);
    }

    /// <summary>
    /// Opens a modal once no other is opening or closing. A click during such a transition opens nothing, unless the
    /// modal is queued (see <see cref="ViewAttribute.IsQueued"/>).
    /// </summary>
    public static Task OpenModalAsync(ModalType modalType, bool playAnimation = true,
        bool closeWhenClickOnBackDrop = true, float backDropAlpha = BackdropAlpha, params object[] args) => OpenModalIn(
        UIController.Modals, modalType, playAnimation, closeWhenClickOnBackDrop, backDropAlpha, args);

    /// <summary>Opens a modal with details of what the player clicked, above the view that contains it.</summary>
    public static Task OpenModalAboveAsync(ModalType modalType, params object[] args) => OpenModalIn(
        UIController.Activities.Count > 0 || UIController.ModalPreview.Count > 0 ? UIController.ModalPreview : UIController.Modals,
        modalType, playAnimation: true, closeWhenClickOnBackdrop: true, BackdropAlpha, args);

    /// <summary>Closes the uppermost of <see cref="UIController.Modals"/>, unless one is opening or closing now.</summary>
    public static void CloseModal(bool playAnimation = true) => CloseModalAsync(playAnimation).Forget();

    /// <inheritdoc cref="CloseModal(bool)"/>
    public static Task CloseModalAsync(bool playAnimation = true) => UIController.Modals.Pop(playAnimation);

    /// <summary>Closes the modal that contains a node, in whichever layer. Modals close themselves with this.</summary>
    public static void CloseModal(Node node, bool playAnimation = true) => CloseModalAsync(node, playAnimation).Forget();

    /// <inheritdoc cref="CloseModal(Node, bool)"/>
    public static Task CloseModalAsync(Node node, bool playAnimation = true) =>
        node.FindUp<Modal>() is { } modal && modal.FindUp<ModalContainer>() is { } container
            ? container.Remove(modal, playAnimation)
            : Task.CompletedTask;

    /// <summary>Closes all <see cref="UIController.Modals"/> that are open now, one after another.</summary>
    public static void CloseAllModals() => CloseAllModalsAsync().Forget();

    /// <inheritdoc cref="CloseAllModals"/>
    public static Task CloseAllModalsAsync() => UIController.Modals.Clear();

    public static Task OpenActivityAsync(ActivityType activityType, bool playAnimation = true, params object[] args) =>
        UIController.Activities.Show(activityType, playAnimation, args);

    /// <summary>Hides an activity, if it is shown.</summary>
    public static Task CloseActivityAsync(ActivityType activityType, bool playAnimation = true) =>
        UIController.Activities.Hide(activityType, playAnimation);

    /// <summary>Shows the banner of a won stage, if nothing covers the battle.</summary>
    public static Task OpenWinCampaignActivity() => OpenBanner(ActivityType.activity_campaign_win);

    /// <summary>Shows that a battle was lost, if nothing covers the battle.</summary>
    /// <param name="showTip">Whether to give advice, too, if no sheet is open.</param>
    public static Task OpenLoseCampaignActivity(bool showTip) =>
        OpenBanner(showTip && UIController.Screens.Current is not ScreenMainMenu { HasOpenSheet: true }
            ? ActivityType.activity_campaign_lose
            : ActivityType.activity_campaign_defeated);

    /// <summary>Shows the displays around the battle: the player, the currencies and the skills.</summary>
    public static Task ShowActivityHubMainMenu(bool playAnimation = true) =>
        UIController.ActivitiesHub.Show(ActivityType.activity_hub_main_menu, playAnimation);

    /// <summary>Shows or hides the displays around the battle.</summary>
    public static void ActiveActivityHubMainMenu(bool active) =>
        UIController.ActivitiesHub.Find(ActivityType.activity_hub_main_menu)?.Active = active;

    public static Task OpenActivitySleepMode() =>
        UIController.ActivitySleepMode.Show(ActivityType.activity_sleep_mode, playAnimation: false);

    public static void CloseSleepMode() =>
        UIController.ActivitySleepMode.Hide(ActivityType.activity_sleep_mode, playAnimation: false).Forget();

    private static Task OpenBanner(ActivityType type) =>
        IsMainScreenVisible && HasNoModalOrActivity ? OpenActivityAsync(type) : Task.CompletedTask;

    private static async Task OpenModalIn(ModalContainer container, ModalType type, bool playAnimation, bool closeWhenClickOnBackdrop,
        float backdropAlpha, object[] args)
    {
        if (container.IgnoresClicks && Game.Current.Interface.IsHandlingInput && Views.Find(type) is not { IsQueued: true })
        {
            return;
        }

        await container.WaitForTransition();
        await container.Push(type, playAnimation, closeWhenClickOnBackdrop, backdropAlpha, args);
    }

    private sealed class State
    {
        public bool IsInMainMenu { get; set; }
    }
}
