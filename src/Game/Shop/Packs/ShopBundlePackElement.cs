namespace Shop;

/// <summary>
/// The tall card of a bundle, with a background of its own. The hero pack shows the hero as a moving figure.
/// </summary>
public sealed class ShopBundlePackElement : ShopPackElement, ISampled
{
    public const float CardWidth = 480 * DrawingScale;

    private const float DrawingScale = 1.33f;

    // The margin is negative, as the drawing has parts that hang over the edges of the card.
    private readonly Picture background = new() { Fit = PictureFit.Stretch, Margin = -24 * DrawingScale };
    private readonly BaseButtonUI swapBtn = new(ButtonStyle.Blue) { Size = 96, Children = [new Picture("icon_menu/auto") { Size = 56 }] };

    private readonly Label limitTxt = new(TextStyle.Strong with { Size = 25, Color = Palette.Secondary }) { Align = TextAlign.Center };

    public ShopBundlePackElement() => swapBtn.Clicked = OnClickSwap;

    public static Node MakeSample()
    {
        var cards = new Row { Gap = 24, Align = Anchor.Top };
        foreach (var pack in MakeSamplePacks(PackType.valentine, PackType.hero))
        {
            cards.Add(new ShopBundlePackElement()).InitData(pack);
        }

        return new ScrollView { IsHorizontal = true, Content = cards };
    }

    /// <summary>Returns packs as they are during their sales, for the <see cref="Sample"/>s of views.</summary>
    internal static List<PlayerShop> MakeSamplePacks(params PackType[] types) =>
    [
        .. PlayerService.ShopService.GetShopBundlePacks().Where(pack => types.Contains(pack.PackData!.PackType)).Select(static pack =>
            pack.PackData!.IsEventPack
                ? new PlayerShop
                {
                    PackId = pack.PackId,
                    PackData = pack.PackData with { StartTime = TimeService.CurrentTime.TimeInSeconds(), Duration = 200_000 },
                }
                : pack),
    ];

    protected override Node Build() => new Column
    {
        Width = CardWidth,
        Gap = 18,
        Children =
        [
            new Box
            {
                Height = 620 * DrawingScale,
                Children =
                [
                    background,
                    PlaceAcross(new Box { Align = Anchor.Middle, Children = [ProductPicture, HeroFigure] }, 84, 300),
                    PlaceAcross(BuildNamePlate(), 18, 62),
                    PlaceAcross(new Box { Align = Anchor.Middle, Children = [TimeRemain] }, 334, 48),
                    PlaceAcross(new Box { Align = Anchor.Middle, Padding = (36, 0), Children = [Rewards, SoldMark] }, 404, 190),
                    PlaceAcross(new Box { Align = Anchor.Middle, Children = [limitTxt] }, 556, 32),
                    PlaceAt(ValueBadge, Anchor.TopRight, new Vector2(-14, 130)),
                    PlaceAt(swapBtn, Anchor.TopLeft, new Vector2(34, 330)),
                ],
            },
            Buttons,
        ],
    };

    protected override float GetRewardSize(int count) => FitRewardSize(count, 560, 154);

    protected override void LoadRewards(IReadOnlyList<ResourceItem> items)
    {
        base.LoadRewards(items);
        limitTxt.Text = GetLimitText();
        PurchaseBtn.Style = TimeRemain.Active ? ButtonStyle.Green : ButtonStyle.Blue;
        PackNameTxt.Color = NameColor;
        if (Pack.PackType == PackType.surprise_gift)
        {
            PackNameTxt.Text = Text(LocalizeConstant.SURPRISE_GIFT_ASK);
        }

        background.Key = LoadSpriteService.LoadShopBackground(Pack.BackgroundPath);
        ProductPicture.Size = 360;
        swapBtn.Active = HeroFigure.Active && PlayerService.ShopService.GetPoolHeroInHeroPack().Count > 1;
    }

    /// <summary>Places a box across the card, at a height that is measured in the drawing of the background.</summary>
    private static Box PlaceAcross(Box box, float top, float height)
    {
        box.Anchor = Anchor.FillTop;
        box.Margin = (0, top * DrawingScale, 0, 0);
        box.Height = height * DrawingScale;
        return box;
    }

    private static Node PlaceAt(Node node, Anchor anchor, Vector2 offset)
    {
        node.Anchor = anchor;
        node.Offset = offset;
        return node;
    }

    private void OnClickSwap()
    {
        var shop = PlayerService.ShopService;
        UIService.OpenModalAsync(ModalType.modal_swap_hero, args: new ModalSwapHeroData(
            shop.GetSelectedHeroInHeroPack(), shop.GetPoolHeroInHeroPack(), chosen =>
            {
                shop.SelectHeroInHeroPack(chosen);
                ReloadData();
            })).Forget();
    }
}
