using Booster.Message;
using Notification;
using PlayerData.Message;
using UnlockFeature;

namespace Booster;

/// <summary>The button at the lower edge of the battle that opens the boosters. It shows which of them are active.</summary>
public sealed class BoosterIconController : BaseButtonUI
{
    private readonly Picture[] icons = [.. PlayerService.BoosterService.Boosters.Select(static _ => new Picture { Size = 66 })];

    public BoosterIconController()
        : base(ButtonStyle.Blue)
    {
        Width = 250;
        Height = 90;
        Gap = 6;
        Children = icons;
        Clicked = OnClickBooster;
        Add(new ButtonVisibility(FeatureType.booster));
        Add(new NotificationObserver(NotificationType.booster));
    }

    protected override void Created()
    {
        WorldMessenger.Sub<BoosterTriggerChange>(SetData).AddTo(this);
        WorldMessenger.Sub<SelectSnapshotFinish>(SetData).AddTo(this);
    }

    protected override void Enabled() => SetData();

    private static void OnClickBooster()
    {
        UIService.OpenModalAsync(ModalType.modal_booster).Forget();
        PlayerService.BoosterService.OnClickBoosterMainMenu();
    }

    private void SetData()
    {
        foreach (var (icon, booster) in icons.Zip(PlayerService.BoosterService.Boosters))
        {
            icon.Key = PlayerService.BoosterService.GetPlayerBooster(booster.Id).IsRunning
                ? LoadSpriteService.LoadBoosterIconActive($"{booster.Id}")
                : LoadSpriteService.LoadBoosterIconDeactive($"{booster.Id}");
        }
    }
}
