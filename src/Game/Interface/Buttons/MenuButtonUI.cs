using SkiaSharp;
using Tracking;

namespace UI;

/// <summary>A tab of the menu at the bottom of the main screen. It is higher while its sheet is open.</summary>
public sealed class MenuButtonUI : BaseButtonUI, IActivableUI, ISampled
{
    private const float ClosedHeight = 164;
    private const float OpenHeight = 186;

    private static readonly TextStyle ClosedNameStyle = TextStyle.Row with
    {
        Size = 25,
        Outline = 0.11f,
        Color = Palette.Secondary,
    };

    private static readonly TextStyle OpenNameStyle = ClosedNameStyle with { Size = 28, Color = SKColors.White };

    private readonly Picture icon;
    private readonly Label name;

    public MenuButtonUI(SheetType sheetType, string icon, string text)
    {
        SheetType = sheetType;
        this.icon = new Picture(icon) { Anchor = Anchor.Middle };
        // The tab's own PaletteSwap gives it the colours of its sheet. This one gives the name its usual colours back.
        name = new Label(text) { Align = TextAlign.Center, PaletteSwap = Hues.GetPaletteSwap(Hues.Home) };
        Align = Anchor.Bottom;
        Add(new Column { Grow = 1, Padding = (10, 0, 10, 18), Gap = 2, Children = [this.icon, name] });
        Toggle(false);
    }

    public SheetType SheetType { get; }

    protected override Node RedDotHolder => icon;

    public static Node MakeSample()
    {
        var menu = new Row { Height = ClosedHeight, Margin = (0, 40, 0, 0), Background = "ui/bottom_menu", Align = Anchor.FillHeight };
        List<ActivableToggler> togglers = [];
        foreach (var name in new[] { "item", "dungeon", "expedition", "shop" })
        {
            var text = TextOf(LocalizeConstant.FEATURE_NAME_X, name);
            var button = menu.Add(new MenuButtonUI(SheetType.sheet_item, $"icon_menu/{name}", text) { Grow = 1 });
            togglers.Add(new ActivableToggler(button, button));
        }

        new ActivableToggleGroupMainMenu(menu, togglers).OnClick(togglers[1]);
        return menu;
    }

    /// <summary>Shows whether the tab's sheet is open.</summary>
    public void Toggle(bool value)
    {
        Height = value ? OpenHeight : ClosedHeight;
        Background = value ? "ui/bottom_menu_on" : "";
        icon.Size = value ? 100 : 84;
        name.Style = value ? OpenNameStyle : ClosedNameStyle;
    }

    /// <summary>Sets the action that opens or closes the sheet.</summary>
    public void SetOnClick(Action<MenuButtonUI> action) => Clicked = () =>
    {
        action(this);
        ReportClick();
    };

    private void ReportClick()
    {
        switch (SheetType)
        {
            case SheetType.sheet_hero:
                FirebaseButtonClickTracker.LogMainMenuHero();
                break;
            case SheetType.sheet_dungeon:
                FirebaseButtonClickTracker.LogMainMenuDungeon();
                break;
            case SheetType.sheet_shop:
                FirebaseButtonClickTracker.LogMainMenuShop();
                break;
            case SheetType.sheet_expedition:
                FirebaseButtonClickTracker.LogMainMenuTower();
                break;
            case SheetType.sheet_item:
                FirebaseButtonClickTracker.LogMainBtn(FirebaseButtonName.EQUIPMENT);
                break;
        }
    }
}
