namespace Shop;

/// <summary>The small button on something that is sold, for those who want to know more about it.</summary>
public sealed class PreviewItemShop : BaseButtonUI
{
    public PreviewItemShop()
        : base(ButtonLook.Blue)
    {
        Size = 72;
        Padding = (12, 8, 12, 16);
        Anchor = Anchor.TopLeft;
        Clicked = OnClickPreviewBtn;
        Add(new Picture("icon_menu/info"));
    }

    /// <summary>The key of what it tells.</summary>
    public string LocalizeKey { get; set; } = "";

    /// <summary>The key of its picture.</summary>
    public string Picture { get; set; } = "";

    private void OnClickPreviewBtn() => UIService.OpenActivityAsync(
        ActivityType.activity_preview_item, args: [Text(LocalizeKey), Picture]).Forget();
}
