namespace Treasures;

/// <summary>A row for a treasure in a list: its name, and what its skill does.</summary>
public sealed class TreasureRow : Row
{
    public TreasureRow(TreasureItems items, TreasureCsv treasure)
    {
        var card = new TreasureCard(items, 116) { Touchable = false };
        card.SetData(treasure);
        var text = new TreasureSkillText(items, TextStyle.Secondary);
        text.SetData(treasure.Id);
        Background = items.IsEquipped(treasure.Id) ? "ui/row_highlight" : "ui/row";
        MinHeight = 156;
        Padding = (18, 12, 24, 18);
        Gap = 22;
        Children = [card, new Column { Grow = 1, Gap = 4, Children = [new Label(items.GetName(treasure.Id), TextStyle.Heading), text] }];
    }
}
