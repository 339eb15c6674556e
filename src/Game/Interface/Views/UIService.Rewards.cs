using MiniGame;
using Sound;

namespace UI;

public static partial class UIService
{
    private const float RewardBackdropAlpha = 0.85f;

    /// <summary>Shows one reward as a toast.</summary>
    public static void ShowReward(ResourceItem reward)
    {
        Game.Current.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.reward));
        UIController.ActivitiesNotification.Find<ActivityToastShortReward>()?.ShowReward(reward);
    }

    /// <summary>Shows rewards of the mini game as a toast.</summary>
    public static void ShowMiniGameRewards(IReadOnlyList<ResourceItem> rewards) =>
        UIController.ActivitiesNotification.Find<ActivityMiniGameShortReward>()?.ShowRewards(rewards);

    /// <summary>Shows a single reward as a toast, and several in a modal that the player has to close.</summary>
    /// <param name="rewards">The rewards.</param>
    /// <param name="checkCondition">Whether a single reward is only a toast. If false, it gets a modal, too.</param>
    /// <param name="useActivity">Whether the modal opens above the layer of activities.</param>
    public static void ShowRewards(IReadOnlyList<ResourceItem> rewards, bool checkCondition, bool useActivity)
    {
        if (!checkCondition || rewards.Count > 1)
        {
            ShowRewards(rewards, useActivity);
        }
        else if (rewards is [var reward])
        {
            ShowReward(reward);
        }
    }

    /// <summary>Shows rewards in a modal that the player has to close.</summary>
    public static void ShowRewards(IReadOnlyList<ResourceItem> rewards, bool useActivity = false)
    {
        var container = useActivity ? UIController.ModalPreview : UIController.Modals;
        OpenModalIn(container, ModalType.modal_show_rewards, true, true, RewardBackdropAlpha, [rewards]).Forget();
    }

    /// <summary>Shows rewards that the player could win.</summary>
    public static void ShowPreviewReward(IReadOnlyList<ResourceItem> rewards) =>
        OpenModalAsync(ModalType.modal_preview_rewards, args: [rewards]).Forget();

    /// <summary>Shows the result of fusing or enhancing items. A click beside the modal does not close it.</summary>
    public static void ShowFuseEnhanceModal(params object[] args) =>
        OpenModalAsync(
            ModalType.modal_fuse_enhance, closeWhenClickOnBackDrop: false, backDropAlpha: RewardBackdropAlpha, args: args).Forget();
}
