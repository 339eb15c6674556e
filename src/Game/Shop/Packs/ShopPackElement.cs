using IAP;

namespace Shop;

/// <summary>A pack of the shop as the player sees it: its name, what is in it, and a button with its price.</summary>
public abstract class ShopPackElement : Box
{
    private PlayerShop? playerShop;

    protected ShopPackElement() => PurchaseBtn.Clicked = OnClickPurchase;

    protected BaseButtonUI PurchaseBtn { get; } = new(ButtonLook.Blue, "-");

    protected Label PackNameTxt { get; } = new(TextStyle.Title);

    /// <summary>The pack that it shows.</summary>
    protected ShopIAPCsv Pack => playerShop!.PackData!;

    /// <summary>Shows a pack.</summary>
    public void InitData(PlayerShop pack)
    {
        playerShop = pack;
        LoadRewards();
        ReloadData();
    }

    /// <summary>Shows it as it is now.</summary>
    public void ReloadData()
    {
        LoadPackName();
        PurchaseBtn.Text = IAPHelper.GetPrice(Pack.GameProductId);
        PurchaseBtn.SetInteractable(playerShop!.IsCanPurchaseByLimit);
    }

    /// <summary>Whether it can be bought, by the rules of its sheet.</summary>
    protected abstract ResultCode CanPurchase();

    protected abstract void LoadRewards();

    protected virtual void LoadPackName() => PackNameTxt.Text = Pack.LimitNumber == ShopConstant.UNLIMIT_NUMBER
        ? LocalizeService.GetLocalizedString(Pack.PackName)
        : $"{LocalizeService.GetLocalizedString(Pack.PackName)} ({playerShop!.NumberBought}/{Pack.LimitNumber})";

    private void OnClickPurchase()
    {
        var code = CanPurchase().LogicCode;
        if (code == LogicCode.SUCCESS)
        {
            Singleton.Of<IAPService>().PurchasePack(Pack.GameProductId);
        }
        else
        {
            UIService.ShowLogicCodePopup(code);
        }
    }
}
