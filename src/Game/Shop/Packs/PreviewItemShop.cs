namespace Shop;

/// <summary>The small button on an item of the shop that opens its description.</summary>
public sealed class PreviewItemShop : BaseButtonUI
{
    public PreviewItemShop()
        : base(ButtonStyle.Blue)
    {
        Size = 72;
        Padding = (12, 8, 12, 16);
        Anchor = Anchor.TopLeft;
        Clicked = OnClickPreviewBtn;
        Add(new Picture("icon_menu/info"));
    }

    /// <summary>The key of the text with the description.</summary>
    public string LocalizeKey { get; set; } = "";

    /// <summary>The asset key of the item's picture.</summary>
    public string Picture { get; set; } = "";

    private void OnClickPreviewBtn() => UIService.OpenActivityAsync(
        ActivityType.activity_preview_item, args: [Text(LocalizeKey), Picture]).Forget();
}
