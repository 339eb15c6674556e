using Authentication;
using Gameplay.Campaign;
using Player;
using Start;
using UI.Model;

[assembly: ActivityView<ActivitySelectDataConflict>(ActivityType.activity_data_conflict_select)]

namespace UI.Model;

/// <summary>
/// Lets the player choose between the progress on this device and that in the cloud. It can't be closed without a
/// choice, unless the cloud fails to store it.
/// </summary>
/// <remarks>The argument is an <see cref="Action{T}"/>. It gets true if the progress on this device is kept.</remarks>
public sealed class ActivitySelectDataConflict : Activity
{
    private readonly Label questionTxt = new(TextStyle.Message) { Align = TextAlign.Center, Wraps = true, Margin = (60, 0) };
    private readonly SelectDataElement deviceSave;
    private readonly SelectDataElement cloudSave;
    private bool isConfirming;

    public ActivitySelectDataConflict()
    {
        deviceSave = new SelectDataElement(true, OnClickSelect);
        cloudSave = new SelectDataElement(false, OnClickSelect);
    }

    public override IReadOnlyList<Sample> Samples =>
    [
        new("two") { Prepare = static () => SimulateSaves("Rowan", 164, 20309, 3260, "Rowan", 20409, 1_204_000) },
        new("long") { Prepare = static () => SimulateSaves("Nguyễn Thị Bảo", 2400, 111010, 99_999_999, "WWWWWWWWWWWW", 10101, 0) },
        new("missing"),
        new("unreadable") { Prepare = SimulateDamagedCloud },
        new("newer") { Prepare = SimulateNewerCloud },
    ];

    private static PlayerSaveLoadService Saves => Singleton.Of<PlayerSaveLoadService>();

    protected override Node Build()
    {
        ShowQuestion();
        return new Box
        {
            Children =
            [
                new Backdrop(),
                new ModalPanel(Text(LocalizeConstant.WHICH_PROGRESS))
                {
                    Hue = Hues.App,
                    TitleIcon = "icon_menu/copy",
                    Width = 1004,
                    Anchor = Anchor.Middle,
                    Gap = 44,
                    Children = [questionTxt, new Row { Gap = 28, Children = [deviceSave, cloudSave] }],
                },
            ],
        };
    }

    private void ShowQuestion() => questionTxt.Text =
        Text(Saves.IsCloudNewer ? LocalizeConstant.CLOUD_NEWER : LocalizeConstant.SELECT_DATA);

    private void OnClickSelect(bool isLocal)
    {
        if (isConfirming)
        {
            return;
        }

        isConfirming = true;
        UIService.OpenModalPopupConfirm(
            () => ChooseSave(isLocal).Forget(),
            isLocal && Saves.IsCloudNewer
                ? Text(LocalizeConstant.CONFIRM_OLDER_DATA)
                : Text(LocalizeConstant.CONFIRM_SELECT_DATA, Text(isLocal ? LocalizeConstant.DEVICE : LocalizeConstant.CLOUD)),
            onClickNo: () => isConfirming = false,
            aboveActivities: true).Forget();
    }

    private async Task ChooseSave(bool isLocal)
    {
        UIService.OpenLoadingActivity();
        var resultCode = (await Saves.SelectSnapshotAndSave(isLocal, needReload: true)).LogicCode;
        UIService.CloseLoadingActivity();
        switch (resultCode)
        {
            case LogicCode.SUCCESS:
                CloseWithChoice(isLocal);
                break;
            case LogicCode.DATA_CONFLICTED:
                isConfirming = false;
                cloudSave.Refresh();
                ShowQuestion();
                UIService.ShowToastNotification(Text(LocalizeConstant.CLOUD_CHANGED));
                break;
            default:
                UIService.OpenModalPopupConfirm(
                    ChooseLater,
                    Text(LocalizeConstant.CHOOSE_LATER, Text($"logic_code_{resultCode}")),
                    onClickNo: ChooseLater,
                    haveNoButton: false,
                    aboveActivities: true).Forget();
                break;
        }
    }

    private void ChooseLater()
    {
        Saves.ChooseSaveLater();
        Singleton.Of<SaveProblemNotifier>().AskLater();
        CloseWithChoice(isLocal: true);
    }

    private void CloseWithChoice(bool isLocal)
    {
        UIService.CloseActivityAsync(ActivityType.activity_data_conflict_select).Forget();
        (Args is [Action<bool> finish] ? finish : null)?.Invoke(isLocal);
    }

    private static void SimulateNewerCloud()
    {
        SimulateSaves("Rowan", 164, 20309, 3260, "Rowan", 20409, 4120);
        Saves.AuthCollection.SnapshotFromDevice!.KnownUploadStamps.Add("home");
        Saves.AuthCollection.SnapshotFromFirestore!.DeviceUploadStamps.Add("home");
    }

    private static void SimulateDamagedCloud()
    {
        SimulateSaves("Rowan", 164, 20309, 3260, "Rowan", 20409, 0);
        Saves.MoneyCollection.IsCloudUnreadable = true;
    }

    private static void SimulateSaves(string name, int level, int stage, long gems, string cloudName, int cloudStage, long cloudGems)
    {
        var saves = Saves;
        var hero = new PlayerHeroCollection();
        hero.HeroOwned[hero.HeroUsing].Level = level;
        saves.HeroCollection.SaveData(hero);
        saves.AuthCollection.SaveData(new PlayerAuthCollection { PlayerName = name });
        saves.CampaignCollection.SaveData(new PlayerCampaignCollection { CurrentStage = stage });
        saves.MoneyCollection.SaveData(MakeMoney(gems));
        saves.AuthCollection.CloudData = new PlayerAuthCollection { PlayerName = cloudName };
        saves.CampaignCollection.CloudData = new PlayerCampaignCollection { CurrentStage = cloudStage };
        saves.MoneyCollection.CloudData = MakeMoney(cloudGems);
    }

    private static PlayerMoneyCollection MakeMoney(long count)
    {
        var money = new PlayerMoneyCollection();
        money.SetMoney(MoneyType.gem, new BigNumber(UnitType.normal, count));
        return money;
    }
}
