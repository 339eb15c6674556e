using Tracking;

namespace Shop;

/// <summary>
/// The card of a pack as wide as a modal: where something has run out, or where a feature offers its own packs.
/// </summary>
public sealed class ShopPackBanner : ShopPackElement, ISampled
{
    private readonly bool isStacked;
    private readonly BannerCard background = new() { Anchor = Anchor.Fill };
    private readonly Label limitTxt = new(TextStyle.Secondary) { Align = TextAlign.Right };
    private readonly Column bonusLines = new() { Gap = 10, Width = 700 };

    /// <param name="isStacked">
    /// Whether all parts stand below each other, for a pack that is alone in its modal.
    /// </param>
    public ShopPackBanner(bool isStacked = false) => this.isStacked = isStacked;

    /// <summary>
    /// Creates the card of a pack for a modal about something that has run out, and reports that it was shown.
    /// </summary>
    public static ShopPackBanner MakeOffer(PlayerShop pack, ProductShowPositionType position, bool isStacked = true)
    {
        var element = new ShopPackBanner(isStacked) { Margin = (0, 12, 0, 0) };
        element.InitData(pack);
        FirebaseProductShowTracker.LogProductShow(pack.PackData!.GameProductId, position, 0);
        return element;
    }

    public static Node MakeSample()
    {
        var cards = new Column { Gap = 16 };
        foreach (var product in new[] { "bundle_hero", "daily_keys", "daily_gift", "weekly_shards", "bundle_mythic" })
        {
            cards.Add(new ShopPackBanner(isStacked: product == "bundle_hero"))
                .InitData(PlayerService.ShopService.GetPack(product)!);
        }

        return cards;
    }

    protected override Node Build()
    {
        ProductPicture.Height = isStacked ? 236 : 190;
        ProductPicture.Width = isStacked ? 330 : 190;
        HeroFigure.Height = 260;
        PackNameTxt.Align = isStacked ? TextAlign.Center : TextAlign.Left;
        PackNameTxt.Grow = 1;
        Buttons.Width = isStacked ? 400 : 214;
        return new Box
        {
            Children =
            [
                background,
                isStacked
                    ? new Column
                    {
                        Padding = (30, 26, 30, 34),
                        Gap = 16,
                        Align = Anchor.Middle,
                        Children = [PackNameTxt, ProductPicture, HeroFigure, bonusLines, Rewards, Buttons],
                    }
                    : new Row
                    {
                        Padding = (24, 20, 28, 24),
                        Gap = 20,
                        Children =
                        [
                            ProductPicture,
                            new Column
                            {
                                Grow = 1,
                                Gap = 12,
                                Children =
                                [
                                    new Row { Gap = 16, Children = [PackNameTxt, limitTxt] },
                                    new Row
                                    {
                                        Gap = 16,
                                        Children = [new Box { Grow = 1, Align = Anchor.Left, Children = [Rewards] }, Buttons],
                                    },
                                ],
                            },
                        ],
                    },
            ],
        };
    }

    protected override float GetRewardSize(int count) => isStacked ? FitRewardSize(count, 800, 148) : FitRewardSize(count, 356, 132);

    protected override void LoadRewards(IReadOnlyList<ResourceItem> items)
    {
        // Permanent bonuses are described in words, not as rewards.
        var bonuses = isStacked
            ? [.. items.Where(static item => PackBonusTexts.GetText(item.ResourceType).Length > 0)]
            : Array.Empty<ResourceItem>();
        bonusLines.DestroyChildren();
        foreach (var bonus in bonuses)
        {
            bonusLines.Add(new Row
            {
                Background = "ui/well",
                Padding = (20, 8, 24, 8),
                Gap = 16,
                Children =
                [
                    new Picture(LoadSpriteService.LoadIconIncrease(bonus.ResourceType)) { Size = 52 },
                    new Label(PackBonusTexts.GetText(bonus.ResourceType), TextStyle.Row) { Grow = 1 },
                ],
            });
        }

        bonusLines.Active = bonuses.Length > 0;
        Rewards.Active = bonuses.Length < items.Count;
        base.LoadRewards(bonuses.Length > 0 ? [.. items.Except(bonuses)] : items);
        limitTxt.Text = GetLimitText();
        var isSoldOnce = Pack is { LimitNumber: 1, ResetType: ShopResetType.none };
        PackNameTxt.Color = isSoldOnce ? Palette.Gold : null;
        background.CardBackground = isStacked ? LoadSpriteService.LoadHolderRaritySprite(RarityEnum.epic)
            : isSoldOnce ? "ui/row_highlight"
            : "ui/row";
    }
}
