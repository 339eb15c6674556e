using Ads;
using Miner;

namespace UI;

/// <summary>The button that collects the yield of the mine. It is free, costs an ad, or has to wait until tomorrow.</summary>
public class MineClaimButton : SpentButtonUI
{
    private readonly Picture iconAd = new("icon_menu/ad") { Size = 52, Active = false };

    public MineClaimButton()
        : base(MoneyType.crystal, Text(LocalizeConstant.MINE_UNLOAD), ButtonStyle.Gold) =>
        Add(iconAd, 0);

    /// <summary>Shows how much there is to collect.</summary>
    public void SetQuantity(int quantity) => SetData(quantity, canInteractable: true, changeColor: false);

    /// <summary>Shows what collecting costs. If no load is left today, the button is grey, but can be clicked.</summary>
    public void SetStageButton(PlayMineType playMineType)
    {
        iconAd.Active = playMineType == PlayMineType.Ad && !Singleton.Of<AdsService>().CanActiveRemoveAd();
        SetSprite(playMineType != PlayMineType.None);
        Interactable |= playMineType != PlayMineType.None;
    }
}
