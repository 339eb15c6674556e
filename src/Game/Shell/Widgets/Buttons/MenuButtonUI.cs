using Engine;
using Tracking;

namespace UI;

/// <summary>A button of the menu at the bottom: it stands for a sheet.</summary>
public sealed class MenuButtonUI : BaseButtonUI
{
    private static readonly TextStyle Caption = TextStyle.Row with { Size = 26, Outline = 0.11f };

    public MenuButtonUI(SheetType sheetType, string icon, string text)
    {
        SheetType = sheetType;
        Add(new Column
        {
            Align = Anchor.Middle,
            Children = [new Picture(icon) { Size = 88 }, new Label(text, Caption) { Align = TextAlign.Center }],
        });
    }

    public SheetType SheetType { get; }

    /// <summary>Says who opens the sheet.</summary>
    public void SetOnClick(Action<MenuButtonUI> action) => Clicked = () =>
    {
        action(this);
        Report();
    };

    private void Report()
    {
        switch (SheetType)
        {
            case SheetType.sheet_hero:
                FirebaseButtonClickTracker.LogMainMenuHero();
                break;
            case SheetType.sheet_skill:
                FirebaseButtonClickTracker.LogMainMenuSkillGallery();
                break;
            case SheetType.sheet_pet:
                FirebaseButtonClickTracker.LogMainMenuPet();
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
            case SheetType.sheet_equipment:
                FirebaseButtonClickTracker.LogMainBtn("equipment");
                break;
        }
    }
}
