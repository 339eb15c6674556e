using Sound;

namespace Treasures;

/// <summary>The treasures of one kind, with the details of the selected one.</summary>
public sealed class TreasurePanel : Row
{
    private const float CardSize = 148;

    private readonly TreasureItems items;
    private readonly Column cards = new() { Gap = 26, Anchor = Anchor.Top };
    private readonly List<TreasureCard> treasureCards = [];
    private readonly TreasureHeader header;
    private readonly Label nameTxt = new(TextStyle.Title with { Size = 42 });
    private readonly Label levelTxt = new(TextStyle.Heading with { Color = Palette.Gold });
    private readonly BaseButtonUI equipBtn = new(ButtonStyle.Blue, Text(LocalizeConstant.EQUIP)) { Width = 300, Height = 84 };
    private readonly Row equippedBtn = new()
    {
        Height = 76,
        Background = "ui/pill",
        Padding = (26, 0, 34, 0),
        Gap = 12,
        Children =
        [
            new Picture("icon_menu/check") { Size = 42 },
            new Label(Text(LocalizeConstant.EQUIPPED), TextStyle.Strong with { Color = Palette.Good }),
        ],
    };

    private readonly TreasureInfo info;
    private readonly SpentButtonHoldUI enhanceBtn;
    private readonly MaxLevelLabel enhanceMaxObj = new();
    private readonly SpentButtonUI buyBtn;
    private readonly Label kindNameTxt = new(TextStyle.Heading with { Color = Palette.Gold });
    private readonly Label kindDescriptionTxt = new(TextStyle.Secondary) { Wraps = true, MaxLines = 2 };
    private readonly Label unlockDesTxt = new(TextStyle.Strong with { Size = 30 }) { Grow = 1, Wraps = true, MaxLines = 2 };
    private readonly Row lockReasonRow;
    private readonly Label notOwnedObj = new(Text(LocalizeConstant.UNOWNED), TextStyle.Heading with { Color = Palette.Muted })
    {
        Align = TextAlign.Center,
        Height = 96,
    };

    private IReadOnlyList<TreasureCsv> treasures = [];
    private int selectedIndex;

    public TreasurePanel(TreasureItems items)
    {
        this.items = items;
        header = new TreasureHeader(nameTxt, levelTxt, equipBtn, equippedBtn);
        info = new TreasureInfo(items);
        enhanceBtn = new SpentButtonHoldUI(items.Money, Text(LocalizeConstant.ENHANCE)) { Height = 96, Clicked = OnEnhance };
        equipBtn.Clicked = OnEquip;
        buyBtn = new SpentButtonUI(items.Money, Text(LocalizeConstant.STORE_BUY)) { Height = 96, Clicked = OnBuy };
        lockReasonRow = new Row
        {
            Height = 96,
            Background = "ui/well",
            Padding = (24, 0, 24, 4),
            Gap = 18,
            Children = [new Picture("icon_menu/lock") { Size = 56 }, unlockDesTxt],
        };
        kindNameTxt.Active = kindDescriptionTxt.Active = items.Kinds is not null;
        Background = "ui/row";
        Padding = (24, 26, 24, 32);
        Gap = 26;
        Align = Anchor.Fill;
        Children =
        [
            cards,
            new Column
            {
                Grow = 1,
                Gap = 14,
                Children =
                [
                    kindNameTxt,
                    kindDescriptionTxt,
                    header,
                    info,
                    enhanceBtn,
                    enhanceMaxObj,
                    buyBtn,
                    lockReasonRow,
                    notOwnedObj,
                ],
            },
        ];
    }

    /// <summary>Called after the treasure that is shown has been bought or raised.</summary>
    public Action? Enhanced { get; set; }

    /// <summary>The buy button, for the tutorial hand to point at.</summary>
    public Node BuyButton => buyBtn;

    private TreasureCsv SelectedTreasure => treasures[selectedIndex];

    /// <summary>Shows the treasures of a kind, and selects the equipped one, or else the first.</summary>
    public void LoadData(int kind)
    {
        treasures = [.. items.Table.Where(treasure => treasure.Kind == kind)];
        kindNameTxt.Text = items.Kinds?.GetName(kind) ?? "";
        kindDescriptionTxt.Text = items.Kinds?.GetDescription(kind) ?? "";
        while (treasureCards.Count < treasures.Count)
        {
            var index = treasureCards.Count;
            treasureCards.Add(cards.Add(new TreasureCard(items, CardSize) { Clicked = () => OnSelectedTreasure(index) }));
        }

        for (var i = 0; i < treasureCards.Count; i++)
        {
            treasureCards[i].Active = i < treasures.Count;
            if (i < treasures.Count)
            {
                treasureCards[i].SetData(treasures[i]);
            }
        }

        OnSelectedTreasure(Math.Max(0, treasures.ToList().FindIndex(treasure => items.IsEquipped(treasure.Id))));
    }

    /// <summary>Updates the prices, and whether the player can pay them.</summary>
    public void LoadPrice()
    {
        var isOwned = items.IsOwned(SelectedTreasure.Id);
        var canLevelUp = items.GetEnhanceCost(SelectedTreasure.Id, out var cost);
        enhanceBtn.Active = isOwned && canLevelUp;
        enhanceMaxObj.Active = isOwned && !canLevelUp;
        enhanceBtn.SetData(cost, CanPay(cost));
        if (items.Shop is { } shop)
        {
            var price = shop.GetPrice(SelectedTreasure.Id);
            buyBtn.SetData(price, CanPay(price));
        }
    }

    private bool CanPay(BigNumber price) => PlayerService.MoneyService.IsHaveEnoughMoney(items.Money, price);

    private void LoadDetail()
    {
        var id = SelectedTreasure.Id;
        var isOwned = items.IsOwned(id);
        var isEquipped = items.IsEquipped(id);
        header.PictureKey = items.GetPicture(SelectedTreasure);
        nameTxt.Text = items.GetName(id);
        levelTxt.Text = Text(LocalizeConstant.LV_X, items.GetLevel(id));
        levelTxt.Active = isOwned;
        info.SetData(id, showsNextLevel: isOwned);
        equipBtn.Active = isOwned && !isEquipped;
        equippedBtn.Active = isEquipped;
        var lockReason = items.Shop?.GetLockReason(SelectedTreasure.Id) ?? "";
        unlockDesTxt.Text = lockReason;
        lockReasonRow.Active = !isOwned && lockReason.Length > 0;
        buyBtn.Active = !isOwned && lockReason.Length == 0 && items.Shop is not null;
        notOwnedObj.Active = !isOwned && items.Shop is null;
        LoadPrice();
    }

    private void OnSelectedTreasure(int index)
    {
        selectedIndex = index;
        for (var i = 0; i < treasureCards.Count; i++)
        {
            treasureCards[i].IsChosen = i == index;
        }

        LoadDetail();
    }

    private void OnEquip()
    {
        if (items.Equip(SelectedTreasure.Id).LogicCode == LogicCode.SUCCESS)
        {
            Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.equip));
        }
    }

    private void OnBuy()
    {
        var code = items.Shop!.Buy(SelectedTreasure.Id).LogicCode;
        if (code != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
            return;
        }

        treasureCards[selectedIndex].SetData(SelectedTreasure);
        LoadDetail();
        Enhanced?.Invoke();
        items.Shop.Bought(SelectedTreasure.Id);
    }

    private void OnEnhance()
    {
        var code = items.Enhance(SelectedTreasure.Id).LogicCode;
        if (code != LogicCode.SUCCESS)
        {
            // Otherwise the popup below would open again and again while the button is held.
            enhanceBtn.StopHolding();
            UIService.ShowLogicCodePopup(code);
            return;
        }

        Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.enhance_stat));
        LoadDetail();
        Enhanced?.Invoke();
    }
}
