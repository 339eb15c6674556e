using Authentication;
using Gameplay.Campaign;
using Player;
using UI.Model;

[assembly: ActivityView<ActivitySelectDataConflict>(ActivityType.activity_data_conflict_select)]

namespace UI.Model;

/// <summary>Has the player choose between the progress of this device and that of the cloud. There is no way around it.</summary>
/// <remarks>It is given an <see cref="Action{T}"/> that hears, once the choice is made, whether it was the device's.</remarks>
public sealed class ActivitySelectDataConflict : Activity
{
    private readonly SelectDataElement device;
    private readonly SelectDataElement cloud;
    private bool isAsking;

    public ActivitySelectDataConflict()
    {
        device = new SelectDataElement(true, OnClickSelect);
        cloud = new SelectDataElement(false, OnClickSelect);
    }

    public override IReadOnlyList<Sample> Samples =>
    [
        new("two") { Prepare = static () => Pretend("Rowan", 164, 20309, 3260, "Rowan", 20409, 1_204_000) },
        new("long") { Prepare = static () => Pretend("Nguyễn Thị Bảo", 2400, 111010, 99_999_999, "WWWWWWWWWWWW", 10101, 0) },
        new("missing"),
        new("unreadable") { Prepare = PretendDamage },
    ];

    protected override Node Build() => new Box
    {
        Children =
        [
            new Backdrop(),
            new ModalPanel(Text(LocalizeConstant.WHICH_PROGRESS))
            {
                Width = 1004,
                Anchor = Anchor.Middle,
                Gap = 44,
                Children =
                [
                    new Label(Text(LocalizeConstant.SELECT_DATA), TextStyle.Message)
                    {
                        Align = TextAlign.Center,
                        Wraps = true,
                        Margin = (60, 0),
                    },
                    new Row
                    {
                        Gap = 28,
                        Children = [device, cloud],
                    },
                ],
            },
        ],
    };

    private void OnClickSelect(bool isLocal)
    {
        if (isAsking)
        {
            return;
        }

        isAsking = true;
        UIService.OpenModalPopupConfirm(
            () => Choose(isLocal).Forget(),
            Text(LocalizeConstant.CONFIRM_SELECT_DATA, Text(isLocal ? LocalizeConstant.DEVICE : LocalizeConstant.CLOUD)),
            onClickNo: () => isAsking = false,
            aboveActivities: true).Forget();
    }

    private async Task Choose(bool isLocal)
    {
        UIService.OpenLoadingActivity();
        var result = await Singleton.Of<PlayerSaveLoadService>().SelectSnapshotAndSave(isLocal, needReload: true);
        UIService.CloseLoadingActivity();
        if (result.LogicCode != LogicCode.SUCCESS)
        {
            isAsking = false;
            if (result.LogicCode == LogicCode.DATA_CONFLICTED)
            {
                cloud.Refresh();
                UIService.ShowToastNotification(Text(LocalizeConstant.CLOUD_CHANGED));
            }
            else
            {
                UIService.ShowLogicCodePopup(result.LogicCode);
            }

            return;
        }

        UIService.CloseActivityAsync(ActivityType.activity_data_conflict_select).Forget();
        (Args is [Action<bool> finish] ? finish : null)?.Invoke(isLocal);
    }

    private static void PretendDamage()
    {
        Pretend("Rowan", 164, 20309, 3260, "Rowan", 20409, 0);
        Singleton.Of<PlayerSaveLoadService>().MoneyCollection.IsCloudUnreadable = true;
    }

    private static void Pretend(string name, int level, int stage, long gems, string cloudName, int cloudStage, long cloudGems)
    {
        var saves = Singleton.Of<PlayerSaveLoadService>();
        var hero = new PlayerHeroCollection();
        hero.HeroOwned[hero.HeroUsing].Level = level;
        saves.HeroCollection.SaveData(hero);
        saves.AuthCollection.SaveData(new PlayerAuthCollection { PlayerName = name });
        saves.CampaignCollection.SaveData(new PlayerCampaignCollection { CurrentStage = stage });
        saves.MoneyCollection.SaveData(Gems(gems));
        saves.AuthCollection.Cloud = new PlayerAuthCollection { PlayerName = cloudName };
        saves.CampaignCollection.Cloud = new PlayerCampaignCollection { CurrentStage = cloudStage };
        saves.MoneyCollection.Cloud = Gems(cloudGems);
    }

    private static PlayerMoneyCollection Gems(long count)
    {
        var money = new PlayerMoneyCollection();
        money.SetMoney(MoneyType.gem, new BigNumber(UnitType.normal, count));
        return money;
    }
}
