using Authentication;
using Cheat;
using Community.Message;
using FirebaseBackend;
using Login.Message;
using PubSub.Scope;
using Settings;
using SleepMode;
using Tutorial;
using Tutorial.Message;

[assembly: ModalView<ModalSetting>(ModalType.modal_setting)]

namespace Settings;

/// <summary>
/// The settings, and buttons for account, language and help. With the argument true, the pointing hand shows
/// the account's button.
/// </summary>
public sealed class ModalSetting : Modal
{
    private const float ButtonWidth = 414;
    private const float ButtonGap = 22;

    private readonly Label playerIdTxt = new(TextStyle.Row with { Size = 30 });
    private readonly Button accountButton;
    private readonly Node supportGift = MakeGiftBadge(PlayerAuthService.SupportGiftGems);
    private readonly Node communityGift = MakeGiftBadge(PlayerAuthService.CommunityGiftGems);
    private Node? playerIdRow;
    private bool isAccountTutorial;

    public ModalSetting() => accountButton = MakeButton("account", LocalizeConstant.ACCOUNT, OnClickAccount);

    public override IReadOnlyList<Sample> Samples =>
    [
        new("new player") { Prepare = static () => SetPlayerId("kT7q2LmVx0RbN4aWcY9d") },
        new("long id", true) { Prepare = static () => SetPlayerId(new string('W', 36)) },
        new("offline") { Prepare = static () => SetPlayerId("") },
    ];

    private static SettingService Setting => PlayerService.SettingService;

    private static PlayerAuthService Auth => PlayerService.PlayerAuthService;

    public override void Initialize(object[] args)
    {
        WorldMessenger.Sub<BindingSuccessMessage>(LoadPlayerId).AddTo(this);
        WorldMessenger.Sub<OnClickCommunity>(ShowCommunityGift).AddTo(this);
        supportGift.Active = !Auth.IsGetSupportGift();
        ShowCommunityGift();
        LoadPlayerId();
    }

    public override void DidPushEnter()
    {
        isAccountTutorial = Args is [true];
        if (isAccountTutorial)
        {
            TutorialHand.PointAt(this, accountButton, TutorialHandDirection.right_up, afterFrames: 2);
        }
    }

    protected override Node Build()
    {
        playerIdRow = new Row
        {
            Background = "ui/well",
            Height = 104,
            Padding = (32, 0, 14, 0),
            Children =
            [
                new Column { Grow = 1, Children = [new Label(Text(LocalizeConstant.PLAYER_ID), TextStyle.Secondary), playerIdTxt] },
                new BaseButtonUI(ButtonStyle.Blue)
                {
                    Size = 84,
                    Padding = (12, 8, 12, 16),
                    Clicked = OnClickCopy,
                    Children = [new Picture("icon_menu/copy")],
                },
            ],
        };
        var supportButton = MakeButton("support", LocalizeConstant.SUPPORT, OnClickSupport);
        supportButton.Add(supportGift);
        var communityButton = MakeButton("community", LocalizeConstant.COMMUNITY, static () => Open(ModalType.modal_community));
        communityButton.Add(communityGift);
        communityButton.Width = (2 * ButtonWidth) + ButtonGap;
        var languageButton = MakeButton("language", LocalizeConstant.LANGUAGE, static () => Open(ModalType.modal_select_language));
        var couponButton = MakeButton("gift", LocalizeConstant.GIFT_CODE, static () => Open(ModalType.modal_coupon));
        couponButton.Add(new ButtonVisibility { IsOffered = IsCouponOffered });
        return new ModalPanel(Text(LocalizeConstant.MENU_SETTINGS))
        {
            Hue = Hues.App,
            TitleIcon = "icon_menu/setting",
            HasCloseButton = true,
            Padding = (ModalPanel.SidePadding, 122, ModalPanel.SidePadding, ModalPanel.BottomPadding),
            Gap = 8,
            Children =
            [
                MakeSwitch(LocalizeConstant.SETTING_MUSIC, Setting.IsEnableBmg(), Setting.ChangeBmg),
                MakeSwitch(LocalizeConstant.SETTING_SOUNDS, Setting.IsEnableSoundEffect(), Setting.ChangeSoundEffect),
                MakeSwitch(LocalizeConstant.SETTING_SHAKE, Setting.IsEnableVibration, Setting.ChangeVibration),
                MakeSwitch(LocalizeConstant.SETTING_SLEEP, Setting.IsEnableAutoSleepMode(), Setting.ChangeAutoSleep),
                new Row
                {
                    Wraps = true,
                    Gap = ButtonGap,
                    Margin = (0, 24, 0, 26),
                    Children =
                    [
                        accountButton, languageButton,
                        MakeButton("sleep", LocalizeConstant.SLEEP_NOW, SingleBehaviour.Of<SleepModeManager>().EnterSleepMode),
                        couponButton, supportButton,
                        MakeButton("info", LocalizeConstant.PRIVACY, WebPages.OpenPrivacyPolicy),
                        communityButton,
                    ],
                },
                playerIdRow,
                new CheatButton { Margin = (0, 16, 0, 0) },
                new Label($"Ver {Game.Options.Version}", TextStyle.Secondary) { Align = TextAlign.Center, Margin = (0, 26, 0, 0) },
            ],
        };
    }

    private static bool IsCouponOffered() =>
        FirebaseRemoteConfig.GetStringValue(RemoteConfigParam.VERSION_DISABLE_COUPON) != Game.Options.Version;

    private static void Open(ModalType type) => UIService.OpenModalAsync(type).Forget();

    private static Row MakeSwitch(string name, bool isOn, Action<bool> onSwitch) => new()
    {
        Background = "ui/row",
        Height = 104,
        Padding = (36, 0, 32, 5),
        Children = [new Label(Text(name), TextStyle.Heading) { Grow = 1 }, new Toggle(isOn) { Switched = onSwitch }],
    };

    private static BaseButtonUI MakeButton(string icon, string name, Action onClick) => new(ButtonStyle.Blue)
    {
        Width = ButtonWidth,
        Height = 110,
        Align = Anchor.Left,
        Gap = 18,
        Padding = (26, 8, 20, 16),
        Clicked = onClick,
        Children = [new Picture($"icon_menu/{icon}") { Size = 68 }, new Label(Text(name), TextStyle.Button) { Grow = 1 }],
    };

    private static Box MakeGiftBadge(int gems) => new()
    {
        Floats = true,
        Anchor = Anchor.TopRight,
        Offset = new(4, -16),
        Fill = Palette.Ink,
        CornerRadius = 26,
        Padding = 4,
        Children =
        [
            new Row
            {
                Fill = Palette.Alert,
                CornerRadius = 22,
                Height = 44,
                Gap = 4,
                Padding = (12, 0, 20, 0),
                Children =
                [
                    new Picture("icon_currency/gem") { Size = 42 },
                    new Label($"{gems}", TextStyle.Row with { Size = 29 }),
                ],
            },
        ],
    };

    private static void SetPlayerId(string id)
    {
        Singleton.Of<PlayerSaveLoadService>().AuthCollection.SaveData(new PlayerAuthCollection());
        Singleton.Of<SavedCollections>().PlayerId = id;
    }

    private void LoadPlayerId()
    {
        playerIdTxt.Text = Auth.GetPlayerId();
        playerIdRow!.Active = playerIdTxt.Text.Length > 0;
    }

    private void OnClickAccount()
    {
        Open(ModalType.modal_account);
        if (isAccountTutorial)
        {
            isAccountTutorial = false;
            TutorialHand.Hide(this);
            WorldMessenger.Pub<TutorialScope, TutorialOpenModalMessage>(new TutorialOpenModalMessage(ModalType.modal_account));
        }
    }

    private void ShowCommunityGift() => communityGift.Active = !Auth.IsGetCommunityGift();

    private void OnClickSupport()
    {
        UIService.ShowResult(Auth.GetSupportGift());
        supportGift.Active = false;
        WebPages.OpenSupportForm();
    }

    private void OnClickCopy()
    {
        Game.Device.Clipboard = playerIdTxt.Text;
        UIService.ShowToastNotification(Text(LocalizeConstant.COPY_TO_CLIPBOARD));
    }
}
