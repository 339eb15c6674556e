using SkiaSharp;

namespace Owned;

/// <summary>One thing on a card of its rarity: its level, and the copies on the way to the next one.</summary>
/// <remarks>Without a click it only shows.</remarks>
public sealed class OwnedElement : BaseButtonUI
{
    private const float Side = 176;
    private const float RiseTime = 0.12f;
    private static readonly TextStyle LevelStyle = TextStyle.Row with { Size = 33, Outline = 0.15f };

    private readonly OwnedItems items;
    private readonly Box card;
    private readonly Label levelTxt = new(LevelStyle) { Anchor = Anchor.BottomLeft, Margin = (15, 0, 15, 6) };
    private readonly ProcessLevelItemUI processLevel = new() { Width = Side - 8, Anchor = Anchor.Middle };
    private readonly Picture equippedObj = new("icon_menu/check")
    {
        Size = 48,
        Anchor = Anchor.TopRight,
        Offset = new Vector2(5, -5),
    };

    private readonly BaseButtonUI quickEquipBtn = new()
    {
        Anchor = Anchor.TopRight,
        Offset = new Vector2(8, -8),
        Children = [new Picture("icon_menu/add") { Size = 54 }],
    };

    private readonly Box lockObj = new()
    {
        Margin = 7,
        Corner = 26,
        Fill = new SKColor(0x8C120B26),
        Children = [new Picture("icon_menu/lock") { Size = 58, Anchor = Anchor.BottomRight, Margin = 6 }],
    };

    private int level = int.MaxValue;

    public OwnedElement(OwnedItems items, int id)
    {
        this.items = items;
        Id = id;
        var icon = new Picture(LoadSpriteService.LoadIcon(items.ResourceType, id))
        {
            Size = Side * 0.72f,
            Anchor = Anchor.Middle,
        };
        card = new Box
        {
            Size = Side,
            Background = LoadSpriteService.LoadHolderRaritySprite(items.GetRarity(id)),
            Children = [icon, lockObj, levelTxt, equippedObj, quickEquipBtn],
        };
        quickEquipBtn.Clicked = () => (items as SlottedItems)?.TryQuickEquip(id);
        Add(new Column { Gap = 6, Children = [card, processLevel] });
        LoadData();
    }

    public int Id { get; }

    /// <summary>Shows the thing as it is now.</summary>
    public void LoadData()
    {
        var isOwned = items.IsOwned(Id);
        var now = items.GetLevel(Id);
        if (now > level)
        {
            card.Animate().ScaleTo(1.14f, RiseTime, Ease.Out).ScaleTo(1, RiseTime);
        }

        level = now;
        levelTxt.Text = LocalizeService.GetLocalizedString(LocalizeConstant.LV_X, level);
        processLevel.SetData(items.GetFragmentOwned(Id), items.GetFragmentRequire(level), items.IsMaxLevel(Id));
        lockObj.Active = !isOwned;
        equippedObj.Active = items.IsEquipped(Id);
        quickEquipBtn.Active = items is SlottedItems slotted && slotted.CanQuickEquip(Id);
        SetNoti(items.CanShowNoti(Id));
    }
}
