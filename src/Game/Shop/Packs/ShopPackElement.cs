using Ads;
using IAP;
using Shop.Message;
using SkiaSharp;
using Tracking;

namespace Shop;

/// <summary>
/// The base class for the cards of packs. It has all parts that they may need, and keeps them up to date.
/// </summary>
/// <remarks>
/// The card follows purchases and new days, and disappears when its pack is of no use any more. Each subclass arranges
/// the parts; those that it does not add to itself are not shown.
/// </remarks>
public abstract class ShopPackElement : Box
{
    private const float RewardGap = 14;

    // How much higher than usual the sheet must be for a third line of small cards.
    private const float ThirdLineHeight = 480;

    private ModuleShowItemRewards? rewardIcons;
    private PlayerShop? playerShop;
    private bool isVisible;

    protected ShopPackElement()
    {
        PurchaseBtn.Clicked = OnClickPurchase;
        FreeBtn.Clicked = OnClickFree;
        Buttons = new Box { Height = 104, Align = Anchor.Fill, Children = [PurchaseBtn, FreeBtn, SoldOutTxt] };
    }

    /// <summary>Called when the card disappears, because the sale is over or there is nothing left to sell.</summary>
    public Action? Disappeared { get; set; }

    /// <summary>How many packs are shown together with this one, including it.</summary>
    public int PackCount { get; set; } = int.MaxValue;

    /// <summary>The id of the pack, unique in its table.</summary>
    public int PackId => playerShop?.PackId ?? 0;

    protected ShopIAPCsv Pack => playerShop!.PackData!;

    protected BaseButtonUI PurchaseBtn { get; } = new(ButtonStyle.Blue, "-");

    /// <summary>The button for a pack that costs an ad.</summary>
    protected AdsButtonUI FreeBtn { get; } = new(ButtonStyle.Gold, Text(LocalizeConstant.CLAIM));

    /// <summary>Replaces the buttons when the limit of purchases is reached.</summary>
    protected Label SoldOutTxt { get; } = new(TextStyle.Secondary) { Align = TextAlign.Center };

    /// <summary>The buttons, of which only one is visible.</summary>
    protected Box Buttons { get; }

    /// <summary>The colour for the name that matches <see cref="ProductPicture"/>.</summary>
    protected SKColor NameColor => Singleton.Of<LoadResourceService>().LoadCsv<ShopDataConfig>().GetNameColor(ProductPicture.Key);

    protected Label PackNameTxt { get; } = new(TextStyle.Title) { Align = TextAlign.Center };

    /// <summary>The picture of what is sold.</summary>
    protected Picture ProductPicture { get; } = new();

    /// <summary>The hero of a hero pack as a moving figure, in place of the picture.</summary>
    protected FigureView HeroFigure { get; } = new() { HasShadow = true };

    protected ValueBadge ValueBadge { get; } = new();

    /// <summary>The time that is left of the sale. Hidden if the pack is always on sale.</summary>
    protected TimeRemainUI TimeRemain { get; } = new(hasClock: true)
    {
        Fill = Palette.Ink.WithAlpha(0xE6),
        CornerRadius = 30,
        Padding = (16, 6, 24, 6),
    };

    /// <summary>The content of the pack; pale when the limit of purchases is reached.</summary>
    protected Box Rewards { get; } = new() { Align = Anchor.Middle };

    /// <summary>Covers the content when the limit of purchases is reached.</summary>
    protected Picture SoldMark { get; } = new("icon_menu/check") { Size = 88, Anchor = Anchor.Middle };

    /// <summary>Whether the limit allows one more purchase.</summary>
    protected bool CanBuyMore => playerShop!.IsCanPurchaseByLimit;

    /// <summary>Whether the sheet is high enough for a third line of small cards.</summary>
    protected static bool HasThirdLine => SheetLayout.ExtraHeight >= ThirdLineHeight;

    private static ShopService Shop => PlayerService.ShopService;

    /// <summary>Shows a pack.</summary>
    public void InitData(PlayerShop pack)
    {
        playerShop = pack;
        Active = true;
        ReloadData();
    }

    /// <summary>Updates the card, or hides it if the pack is of no use any more.</summary>
    public void ReloadData()
    {
        if (playerShop is null || !Active)
        {
            return;
        }

        if (!Shop.IsOfUse(Pack))
        {
            Active = false;
            Disappeared?.Invoke();
            return;
        }

        PackNameTxt.Text = Text(Pack.PackName);
        HeroFigure.Active = Pack.PackType == PackType.hero;
        HeroFigure.Key = HeroFigure.Active ? LoadSpriteService.LoadHeroBanner(Shop.GetSelectedHeroInHeroPack()) : "";
        ProductPicture.Active = !HeroFigure.Active;
        ProductPicture.Key = FindProductPicture(Pack);
        ValueBadge.SetData(Pack.PackProfit);
        PurchaseBtn.Text = IAPHelper.GetPrice(Pack.GameProductId);
        PurchaseBtn.Active = CanBuyMore && !Pack.IsFree;
        FreeBtn.Active = CanBuyMore && Pack.IsFree;
        FreeBtn.SetNoti(FreeBtn.Active);
        SoldOutTxt.Active = SoldMark.Active = !CanBuyMore;
        Rewards.Alpha = CanBuyMore ? 1 : 0.4f;
        SoldOutTxt.Text = Text(Pack.IsFree ? LocalizeConstant.CLAIMED : LocalizeConstant.SOLD_OUT);
        TimeRemain.Active = Shop.GetSaleRemainTime(Pack) is not null;
        if (Shop.GetSaleRemainTime(Pack) is { } timeLeft)
        {
            TimeRemain.SetData(timeLeft, ReloadData, showDays: true);
        }

        LoadRewards(Pack.GetRewards());
    }

    /// <summary>Reports that the player sees the pack, each time when it comes into view.</summary>
    /// <param name="isSeen">Whether it is in view now.</param>
    /// <param name="position">Where it is shown.</param>
    public void CheckLogEventTracking(bool isSeen, ProductShowPositionType position)
    {
        if (isSeen && !isVisible)
        {
            FirebaseProductShowTracker.LogProductShow(Pack.GameProductId, position, Pack.GetEndTime());
        }

        isVisible = isSeen;
    }

    protected override void Created()
    {
        WorldMessenger.Sub<ShopBundlePurchaseSucceed>(ReloadData).AddTo(this);
        WorldMessenger.Sub<ShopSpecialPurchaseSuccess>(ReloadData).AddTo(this);
        WorldMessenger.Sub<ShopLimitedPurchaseSuccess>(ReloadData).AddTo(this);
        WorldMessenger.Sub<ShopGemPurchaseSuccess>(ReloadData).AddTo(this);
        WorldMessenger.Sub<NewDayMessage>(ReloadData).AddTo(this);
    }

    protected virtual void LoadRewards(IReadOnlyList<ResourceItem> items)
    {
        var size = GetRewardSize(items.Count);
        if (rewardIcons?.CellSize != size)
        {
            rewardIcons?.Destroy();
            rewardIcons = Rewards.Add(new ModuleShowItemRewards { CellSize = size, Gap = RewardGap });
        }

        rewardIcons.InitData(items, isShowPreview: true);
    }

    /// <summary>Returns the width and height of each reward, given their number.</summary>
    protected abstract float GetRewardSize(int count);

    /// <summary>Returns the largest size at which all rewards fit beside each other.</summary>
    protected static float FitRewardSize(int count, float width, float maxSize) =>
        MathF.Min(maxSize, MathF.Floor((width + RewardGap) / Math.Max(count, 1)) - RewardGap);

    /// <summary>
    /// The name in its colour, on a dark plate: on the card itself some colours could hardly be read.
    /// </summary>
    protected Box BuildNamePlate() => new()
    {
        Align = Anchor.Middle,
        Children = [new Box { Fill = Palette.Ink.WithAlpha(0xE6), CornerRadius = 34, Padding = (34, 6), Children = [PackNameTxt] }],
    };

    /// <summary>Returns how often the pack can be bought, such as "2 a day"; empty if there is no limit.</summary>
    protected string GetLimitText() => Pack.LimitNumber == ShopConstant.UNLIMIT_NUMBER ? "" : Pack.ResetType switch
    {
        ShopResetType.daily => Text(LocalizeConstant.PACK_DAILY_X, Pack.LimitNumber),
        ShopResetType.weekly => Text(LocalizeConstant.PACK_WEEKLY_X, Pack.LimitNumber),
        _ when Pack.LimitNumber == 1 => Text(LocalizeConstant.PACK_ONCE),
        _ => GetBoughtText(),
    };

    /// <summary>Returns the number of purchases and their limit, such as "1/3".</summary>
    protected string GetBoughtText() => $"{playerShop!.NumberBought}/{Pack.LimitNumber}";

    private static string FindProductPicture(ShopIAPCsv pack) => pack switch
    {
        { BackgroundPath.Length: > 0 } => LoadSpriteService.LoadShopBundleDecor(pack.BackgroundPath),
        { ResetType: ShopResetType.none, PackType: not PackType.none } =>
            LoadSpriteService.LoadShopSpecialDecor(pack.PackType.ToString()),
        { Rewards: [var first, ..] } => LoadSpriteService.LoadIcon(first.ResourceType, first.ResourceId),
        _ => "",
    };

    private void OnClickPurchase()
    {
        var code = Shop.CanPurchase(Pack.GameProductId).LogicCode;
        if (code == LogicCode.SUCCESS)
        {
            Singleton.Of<IAPService>().PurchasePack(Pack.GameProductId);
        }
        else
        {
            UIService.ShowLogicCodePopup(code);
        }
    }

    private void OnClickFree()
    {
        var product = Pack.GameProductId;
        Singleton.Of<AdsService>().ShowAd(
            isWatched =>
            {
                // Checked again: during the ad a new day may have begun, or a second click may have claimed the pack.
                if (isWatched && Shop.CanPurchase(product).LogicCode == LogicCode.SUCCESS)
                {
                    Shop.OnPurchaseShopLimitedPack(product);
                }
            },
            AdPlacementType.shop_daily_free, "");
    }
}
