using Direction.Message;
using Gameplay;
using Gameplay.Mode;
using SleepMode;

namespace UI;

public static partial class UIService
{
    /// <summary>Handles a press of Escape or a back key: closes the uppermost view, unless it has to stay.</summary>
    public static async Task OnAndroidBackButtonTrigger()
    {
        if (UIController.SystemViews.CurrentKey is { } systemView)
        {
            (UIController.SystemViews.Find(systemView) as SystemView)?.RequestClose();
            return;
        }

        if (SleepModeManager.IsSleeping)
        {
            CloseSleepMode();
            return;
        }

        if (UIController.ActivityTutorial.Count > 0 ||
            UIController.ActivitiesNotification.Find(ActivityType.activity_loading) is not null)
        {
            return;
        }

        if (UIController.ModalPreview is { Count: > 0 } uppermost)
        {
            await uppermost.Pop();
        }
        else if (UIController.Activities.CurrentKey is { } activity && !BackKeyHelper.ClosesByItself(activity))
        {
            if (!BackKeyHelper.IsInNotBackKeyActivity(activity))
            {
                await CloseActivityAsync(activity, playAnimation: false);
            }
        }
        else if (UIController.Modals is { Count: > 0 } or { IsInTransition: true })
        {
            await CloseModalAsync();
        }
        else if (ManagerModeBase.Instance?.GameplayMode == GameplayMode.campaign)
        {
            if (FoldoutSettingGroup.Current is { } menu)
            {
                menu.CloseGroup();
                return;
            }

            WorldMessenger.Pub(default(CloseMainMenu));
        }
        else if (ManagerModeBase.Instance?.GameplayMode == GameplayMode.world_land)
        {
            await Singleton.Of<GameplayModeController>().OpenGameplayModeAsync(GameplayMode.campaign);
        }
    }
}
