using MiniGame;
using Sound;

namespace UI;

public static partial class UIService
{
    private const float Dark = 0.85f;

    /// <summary>Shows one reward for a moment.</summary>
    public static void ShowReward(ResourceItem reward)
    {
        Game.Current.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.reward));
        UIController.ActivitiesNotification.Find<ActivityToastShortReward>()?.ShowReward(reward);
    }

    /// <summary>Shows rewards of the tower for a moment.</summary>
    public static void ShowMiniGameRewards(IReadOnlyList<ResourceItem> rewards) =>
        UIController.ActivitiesNotification.Find<ActivityMiniGameShortReward>()?.ShowRewards(rewards);

    /// <summary>Shows rewards: a single one for a moment, several until the player goes on.</summary>
    /// <param name="rewards">The rewards.</param>
    /// <param name="checkCondition">Whether a single reward is only shown for a moment. If false, it stays.</param>
    /// <param name="useActivity">Whether they are shown above all activities.</param>
    public static void ShowRewards(IReadOnlyList<ResourceItem> rewards, bool checkCondition, bool useActivity)
    {
        if (!checkCondition || rewards.Count > 1)
        {
            ShowRewards(rewards, useActivity);
        }
        else if (rewards is [var only])
        {
            ShowReward(only);
        }
    }

    /// <summary>Celebrates rewards until the player goes on.</summary>
    public static void ShowRewards(IReadOnlyList<ResourceItem> rewards, bool useActivity = false)
    {
        var container = useActivity ? UIController.ModalPreview : UIController.Modals;
        OpenModalIn(container, ModalType.modal_show_rewards, true, true, Dark, [rewards]).Forget();
    }

    /// <summary>Shows rewards that the player could win.</summary>
    public static void ShowPreviewReward(IReadOnlyList<ResourceItem> rewards) =>
        OpenModalAsync(ModalType.modal_preview_rewards, args: [rewards]).Forget();

    /// <summary>Shows the result of fusing or enhancing items. A tap beside it does not close it.</summary>
    public static void ShowFuseEnhanceModal(params object[] args) =>
        OpenModalAsync(
            ModalType.modal_fuse_enhance, closeWhenClickOnBackDrop: false, backDropAlpha: Dark, args: args).Forget();
}
