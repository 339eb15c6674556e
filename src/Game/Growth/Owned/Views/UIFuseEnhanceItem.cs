namespace UI.Model.FuseEnhance;

/// <summary>A row for an item that gained levels: its name, and its level before and after.</summary>
public sealed class UIFuseEnhanceItem : Row
{
    private static readonly TextStyle BeforeStyle = TextStyle.Title with { Size = 40, Color = Palette.Secondary };
    private static readonly TextStyle AfterStyle = TextStyle.Title with { Size = 48, Color = Palette.Good };

    private readonly ModuleUiItemReward item = new(126);
    private readonly Label name = new(TextStyle.Heading) { Grow = 1 };
    private readonly NumberLabel beforeLevelTxt = new(BeforeStyle) { Align = TextAlign.Right, Width = 80 };
    private readonly NumberLabel afterLevelTxt = new(AfterStyle) { Width = 90 };

    public UIFuseEnhanceItem()
    {
        Background = "ui/row";
        Padding = (18, 10, 40, 16);
        Gap = 20;
        Children = [item, name, beforeLevelTxt, new Picture("ui/arrow") { Width = 60 }, afterLevelTxt];
    }

    public void InitData(in EnhanceMessage message)
    {
        item.InitData(message.EnhancedItem);
        item.Amount.Active = false;
        name.Text = LocalizeService.GetLocalizeResourceName(message.EnhancedItem.ResourceType, message.EnhancedItem.ResourceId);
        beforeLevelTxt.Set(message.LevelBefore);
        afterLevelTxt.Set(message.LevelAfter);
    }
}
