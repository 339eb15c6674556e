namespace Shop;

/// <summary>The card of a pack that removes ads, for some days or for ever.</summary>
public sealed class ShopSpecialRemoveAdPack : ShopPackElement
{
    private readonly BannerCard banner = new();
    private readonly Row rewardRow = new() { Gap = 14 };

    public ShopSpecialRemoveAdPack()
    {
        Width = 1024;
        MinHeight = 420;
        MaxHeight = 700;
        Padding = (22, 20, 22, 24);
        Buttons.Width = 250;
        PackNameTxt.Align = TextAlign.Left;
        PackNameTxt.Grow = 1;
        ProductPicture.Anchor = Anchor.Fill;
        ProductPicture.Margin = 8;
        ProductPicture.Floats = true;
    }

    protected override float GetRewardSize(int count) => 0;

    protected override Node Build() => new Column
    {
        Gap = 20,
        Children =
        [
            new Box { Grow = 1, Children = [banner, ProductPicture] },
            new Row { Gap = 24, Children = [PackNameTxt, rewardRow, Buttons] },
        ],
    };

    protected override void LoadRewards(IReadOnlyList<ResourceItem> items)
    {
        var days = items.First(static reward => reward.ResourceType == ResourceType.remove_ads)
            .ResourceBigNumber.GetValueInInteger();
        var isForEver = days < 0;
        PackNameTxt.Text = isForEver
            ? Text(LocalizeConstant.REMOVE_ALL_ADS)
            : $"{days} {Text(LocalizeConstant.DAYS)}";
        PackNameTxt.Color = isForEver ? Palette.Gold : null;
        PurchaseBtn.Style = isForEver ? ButtonStyle.Green : ButtonStyle.Blue;
        Background = isForEver ? "ui/row_highlight" : "ui/row";
        banner.CardBackground = LoadSpriteService.LoadHolderRaritySprite(isForEver ? RarityEnum.epic : RarityEnum.rare);
        rewardRow.DestroyChildren();
        foreach (var reward in items.Where(static reward => reward.ResourceType != ResourceType.remove_ads))
        {
            var item = new InlineReward(62);
            item.InitData(reward);
            rewardRow.Add(new Box { Background = "ui/well", Padding = (14, 12, 24, 12), Children = [item] });
        }
    }
}
