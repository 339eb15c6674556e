using Direction.Message;
using Gameplay.Dungeon;

[assembly: SheetView<SheetDungeonSelectUI>(SheetType.sheet_dungeon)]

namespace UI;

/// <summary>All dungeons, in tabs.</summary>
public sealed class SheetDungeonSelectUI : Sheet
{
    private readonly SheetCustomMenuBarController sheetController = new(
        isFrame: true,
        [
            .. DungeonKind.All.Select(static dungeon =>
                new SheetTab(dungeon.Sheet, dungeon.TabName)
                {
                    Feature = dungeon.Feature,
                    Notification = dungeon.Notification,
                }),
        ]);

    public SheetDungeonSelectUI() => PaletteSwap = Hues.GetPaletteSwap(Hues.Dungeons);

    public override void WillEnter(object[] args)
    {
        if (args is [GotoDungeonMessage message])
        {
            sheetController.GoToSheet(message.SheetType, message.TargetId);
        }
        else
        {
            sheetController.WillEnter();
        }
    }

    protected override Node Build() => sheetController;
}
