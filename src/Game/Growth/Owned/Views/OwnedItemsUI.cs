using Sound;
using UnlockFeature.Message;

namespace Owned;

/// <summary>The list of all items of a kind, with buttons that equip the best items and enhance all.</summary>
public sealed class OwnedItemsUI : Column
{
    private const int Columns = 5;
    private const float RowMargin = 24;
    private const float TopMargin = 16;
    private const float BottomMargin = 30;

    private readonly OwnedItems items;
    private readonly List<OwnedElement> elements;
    private readonly Grid grid;
    private readonly ScrollView scrollView = new() { Grow = 1, Margin = (-14, 0) };
    private readonly BaseButtonUI enhanceAllBtn = MakeButton(ButtonStyle.Green, LocalizeConstant.ENHANCE_ALL);
    private readonly BaseButtonUI quickEquipBtn = MakeButton(ButtonStyle.Blue, LocalizeConstant.QUICK_EQUIP);

    /// <param name="select">Called with the id of a card that was clicked.</param>
    /// <param name="chooseSlot">Called with the id of an item to be equipped while all unlocked slots are full.</param>
    public OwnedItemsUI(OwnedItems items, Action<int> select, Action<int> chooseSlot)
    {
        this.items = items;
        elements = [.. items.Table.Ids.Select(id => new OwnedElement(items, id) { Clicked = () => select(id), ChooseSlot = chooseSlot })];
        scrollView.Content = grid = new Grid
        {
            Columns = Columns,
            RowGap = 22,
            Padding = (14, RowMargin, 14, BottomMargin),
            Children = elements,
        };
        enhanceAllBtn.Clicked = OnClickEnhanceAll;
        quickEquipBtn.Clicked = OnClickedQuickEquip;
        Children = [scrollView, new SheetActionBar { Children = [quickEquipBtn, enhanceAllBtn] }];
    }

    public OwnedElement? Find(int id) => elements.Find(element => element.Id == id);

    /// <summary>
    /// Scrolls to an item; if there is none with this id, to the equipped ones. Scrolls to the top if they are visible
    /// there.
    /// </summary>
    public void ScrollTo(int id)
    {
        Game.Interface.UpdateLayout();
        var targetCards = Find(id) is { } card ? [card] : elements.FindAll(element => items.IsEquipped(element.Id));
        if (targetCards is [var first, ..] && targetCards[^1].Frame.Bottom > scrollView.Extent.Y)
        {
            scrollView.ScrollToTop(first, TopMargin);
        }
        else
        {
            scrollView.ScrollTo(Vector2.Zero, 0);
        }
    }

    protected override void Created()
    {
        WorldMessenger.Sub<OwnedItemsChange>(change =>
        {
            if (change.ResourceType == items.ResourceType)
            {
                ReloadIfEnabled();
            }
        }).AddTo(this);

        // A slot may unlock while this sheet is open. Cards then show that they can be equipped.
        WorldMessenger.Sub<UnlockNewFeatureMessage>(ReloadIfEnabled).AddTo(this);
    }

    protected override void Enabled() => ReloadData();

    // Adds room below the last row, so that a whole row is at the upper edge when the list is scrolled to its end.
    protected override void ArrangeContent()
    {
        base.ArrangeContent();
        var rowHeight = elements[Columns].Frame.Top - elements[0].Frame.Top;
        var hiddenHeight = elements[^1].Frame.Bottom + BottomMargin - scrollView.Extent.Y;
        var extraHeight = rowHeight - ((hiddenHeight - RowMargin + TopMargin) % rowHeight);
        grid.Padding = grid.Padding with { Bottom = BottomMargin + (hiddenHeight > 0 ? extraHeight : 0) };
    }

    private static BaseButtonUI MakeButton(ButtonStyle style, string key) =>
        new(style, Text(key)) { Grow = 1, Height = 92 };

    private void ReloadIfEnabled()
    {
        if (IsEnabled)
        {
            ReloadData();
        }
    }

    private void ReloadData()
    {
        elements.ForEach(static element => element.LoadData());
        var canEnhance = items.CanEnhanceAll();
        enhanceAllBtn.SetSprite(canEnhance);
        enhanceAllBtn.SetNoti(canEnhance);
        quickEquipBtn.SetNoti(elements.Exists(element => items.CanShowNoti(element.Id)));
    }

    private void OnClickEnhanceAll()
    {
        var (fusedItems, enhancedItems) = items.EnhanceAll();
        if (fusedItems.Count + enhancedItems.Count == 0)
        {
            UIService.ShowLogicCodePopup(LogicCode.NOT_ENOUGH_RESOURCES);
            return;
        }

        Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.enhance_stat));
        if (fusedItems.Count > 0)
        {
            UIService.ShowFuseEnhanceModal(fusedItems, enhancedItems.Count > 0, enhancedItems);
        }
    }

    private void OnClickedQuickEquip()
    {
        var canEquipBetter = items.CanEquipBetter;
        var code = items.GetFirstOwnedId() == OwnedConstant.NONE ? items.NotOwnedCode : items.QuickEquip().LogicCode;
        if (code != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
        }
        else if (!canEquipBetter)
        {
            var otherItems = ResourceKinds.All.Select(static kind => kind.GetOwnedItems?.Invoke())
                .FirstOrDefault(static otherItems => otherItems is { CanEquipBetter: true });
            UIService.ShowToastNotification(otherItems is null
                ? Text(LocalizeConstant.QUICK_EQUIP_BEST)
                : Text(LocalizeConstant.QUICK_EQUIP_ELSEWHERE, Text(otherItems.NameKey)));
        }
    }
}
