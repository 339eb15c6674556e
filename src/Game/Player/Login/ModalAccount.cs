using Authentication;
using FirebaseBackend;
using Login;
using Login.Message;
using Start;

[assembly: ModalView<ModalAccount>(ModalType.modal_account)]

namespace Login;

/// <summary>Lets a guest bind an account, so that their progress is saved in the cloud and can be played on other devices.</summary>
public sealed class ModalAccount : Modal
{
    private readonly BaseButtonUI googleBindingBtn = new(ButtonStyle.Green) { Width = 616, Height = 118, Anchor = Anchor.Top };
    private readonly HeroBanner heroOnDevice = new() { Width = 280, Height = 320 };
    private readonly HeroBanner heroInCloud = new() { Width = 280, Height = 320 };
    private readonly Label accountTxt = new(TextStyle.Secondary with { Size = 30 }) { Align = TextAlign.Center };
    private readonly Label cloudFailingTxt = new(Text(LocalizeConstant.CLOUD_FAILS), TextStyle.Row with { Color = Palette.Warning })
    {
        Align = TextAlign.Center,
        Wraps = true,
        Margin = (40, 0),
    };

    public override void Initialize(object[] args)
    {
        heroOnDevice.ShowHeroBanner(PlayerService.HeroService.GetHeroUsing());
        heroInCloud.ShowHeroBanner(PlayerService.HeroService.GetHeroUsing());
        LoadData();
    }

    protected override Node Build()
    {
        googleBindingBtn.Clicked = () => OnClickBindingGoogle().Forget();
        return new ModalPanel(Text(LocalizeConstant.ACCOUNT))
        {
            Hue = Hues.App,
            HasCloseButton = true,
            Gap = 40,
            Children =
            [
                new Row
                {
                    Gap = 40,
                    Align = Anchor.Middle,
                    Children = [heroOnDevice, new Picture("ui/arrow") { Size = 96 }, heroInCloud],
                },
                new Label(Text(LocalizeConstant.ACCOUNT_LINK), TextStyle.Message)
                {
                    Align = TextAlign.Center,
                    Wraps = true,
                    Margin = (60, 0),
                },
                googleBindingBtn,
                accountTxt,
                cloudFailingTxt,
            ],
        };
    }

    private static async Task OnBindingSuccess()
    {
        var code = (await Singleton.Of<PlayerSaveLoadService>().LoadDataAfterBinding()).LogicCode;
        WorldMessenger.Pub(default(BindingSuccessMessage));
        if (code == LogicCode.DATA_CONFLICTED)
        {
            await SaveProblemNotifier.LetPlayerChooseSave();
        }
        else if (code != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
        }
    }

    private void LoadData()
    {
        cloudFailingTxt.Active = Singleton.Of<PlayerSaveLoadService>().IsCloudSaveOverdue;
        var isBound = PlayerService.PlayerAuthService.IsAccountConnected(AuthBinding.google);
        googleBindingBtn.SetData(isBound ? Text(LocalizeConstant.CONNECTED) : Text(LocalizeConstant.ACCOUNT_USE), !isBound);
        var accounts = Singleton.Of<FirebaseService>().GetFirebaseUser()?.Providers ?? [];
        heroInCloud.Alpha = isBound ? 1 : 0.35f;
        accountTxt.Text = isBound
            ? string.Join('\n', accounts.Select(static account => account.Name))
            : Text(LocalizeConstant.ACCOUNT_GUEST);
    }

    private async Task OnClickBindingGoogle()
    {
        googleBindingBtn.SetData(Text(LocalizeConstant.LOADING_DATA), false);
        try
        {
            var code = (await Singleton.Of<LoginService>().Login(AuthMethod.BINDING_GOOGLE)).LogicCode;
            if (code != LogicCode.SUCCESS)
            {
                UIService.ShowLogicCodePopup(code);
                return;
            }
        }
        finally
        {
            LoadData();
        }

        UIService.ShowToastNotification(Text(LocalizeConstant.LOGIN_SUCCESS));
        UIService.CloseModal(this, playAnimation: false);
        await OnBindingSuccess();
    }
}
