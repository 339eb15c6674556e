using Notification;
using Tracking;
using Tutorial;

namespace UI;

/// <summary>The button in the corner, with a fold-out menu for the settings and the mailbox.</summary>
public sealed class FoldoutSettingContainer : Box
{
    private const float GroupWidth = 290;

    private readonly ExpandButtonUI foldoutButton = new("icon_menu/setting", "icon_menu/fold")
    {
        Size = 76,
        Padding = (14, 10, 14, 18),
        Anchor = Anchor.TopRight,
        Margin = (0, 28, 20, 0),
        Components = [new NotificationObserver(NotificationType.foldout)],
    };

    private readonly BaseButtonUI settingButton;
    private readonly BaseButtonUI mailButton;
    private readonly FoldoutSettingGroup settingGroup;
    private bool isTutorial;

    public FoldoutSettingContainer()
    {
        settingButton = MakeMenuButton("setting", LocalizeConstant.MENU_SETTINGS, OnClickSetting);
        mailButton = MakeMenuButton("mail", LocalizeConstant.MENU_MAIL, OnClickedMail);
        mailButton.Add(new NotificationObserver(NotificationType.mail));
        settingGroup = new FoldoutSettingGroup(new Panel
        {
            Padding = (18, 14),
            Children = [settingButton, new FoldoutLine3 { Children = [mailButton] }],
        })
        {
            Width = GroupWidth,
            Anchor = Anchor.TopRight,
            Margin = (0, 116, 12, 0),
            OpenChanged = foldoutButton.SetIconExpand,
        };
        foldoutButton.Clicked = OnClickedFoldoutSetting;
        Children = [settingGroup, foldoutButton];
    }

    /// <summary>The pointing hand shows the way to the settings until <see cref="HideTutorialHand"/>.</summary>
    public void ExecuteTutorial()
    {
        isTutorial = true;
        ShowTutorialSetting();
    }

    public void HideTutorialHand()
    {
        isTutorial = false;
        TutorialHand.Hide(this);

        // The menu has stayed open for the tutorial. It is closed here, so that the player does not have to do it.
        settingGroup.CloseGroup();
    }

    private static BaseButtonUI MakeMenuButton(string icon, string name, Action onClick) => new()
    {
        Align = Anchor.Left,
        Gap = 18,
        Height = 92,
        Padding = (8, 0),
        Clicked = onClick,
        Children =
        [
            new Picture($"icon_menu/{icon}") { Size = 64 },
            new Label(Text(name), TextStyle.Button) { Grow = 1 },
        ],
    };

    private void OnClickedFoldoutSetting()
    {
        settingGroup.FoldOut(isTutorial);
        if (isTutorial)
        {
            ShowTutorialSetting();
        }
    }

    // During the tutorial the menu stays open, because the player may return before the tutorial step is done.
    private void CloseMenu()
    {
        if (!isTutorial)
        {
            settingGroup.CloseGroup();
        }
    }

    private void OnClickSetting()
    {
        CloseMenu();
        UIService.OpenModalAsync(ModalType.modal_setting, args: isTutorial).Forget();
        FirebaseButtonClickTracker.LogMainMenuSetting();
    }

    private void OnClickedMail()
    {
        CloseMenu();
        UIService.OpenModalAsync(ModalType.modal_mail).Forget();
        FirebaseButtonClickTracker.LogMainBtn(FirebaseButtonName.MAIL);
    }

    private void ShowTutorialSetting() => TutorialHand.PointAt(
        this, settingGroup.IsOpen ? settingButton : foldoutButton, TutorialHandDirection.right_up, afterFrames: 2);
}
