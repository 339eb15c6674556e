/*
 * Both SetData overloads end in Show, which writes the amount after an x. One takes picture and
 * amount from an item, and the other keeps the picture given to the constructor.
 */
namespace UI;

/// <summary>The picture of an item and its amount, such as a key and x3.</summary>
public class ItemViewUI : Row, ISampled
{
    private readonly Picture icon;
    private readonly NumberLabel quantity = new(TextStyle.Strong);

    public ItemViewUI(string icon = "")
    {
        this.icon = new Picture(icon) { Size = 62 };
        Gap = 6;
        Add(this.icon);
        Add(quantity);
    }

    public static Node MakeSample()
    {
        var keys = new ItemViewUI();
        keys.SetData(new ResourceItem(ResourceType.money, (int)MoneyType.dungeon_gem_key, 3));
        var ads = new ItemViewUI("icon_menu/ad");
        ads.SetData(2, active: true);
        return new Row { Gap = 30, Children = [keys, ads] };
    }

    public void SetData(ResourceItem item)
    {
        icon.Key = LoadSpriteService.LoadIcon(item.ResourceType, item.ResourceId);
        Show(item.ResourceBigNumber.GetValueInInteger());
    }

    /// <summary>
    /// Also switches the whole node on or off, which the overload for items leaves alone.
    /// </summary>
    public void SetData(int number, bool active)
    {
        Active = active;
        Show(number);
    }

    private void Show(int number)
    {
        // The longest int, -2147483648, has 11 characters, so 16 leave room for the x. For 3 the
        // length is 2.
        Span<char> text = stackalloc char[16];
        text.TryWrite($"x{number}", out var length);
        quantity.Set(text[..length]);
    }
}
