using Ads;

namespace Settings;

/// <summary>Shows whether the player has removed the ads, and for how long.</summary>
public sealed class RemoveAdUI : Box
{
    private readonly TimeRemainUI timeRemainUI = new() { Style = TextStyle.Heading with { Color = Palette.Good } };
    private readonly Label statusTxt = new(TextStyle.Heading);

    private readonly Node containingRow;

    /// <param name="containingRow">The row that contains this node. It is highlighted while the ads are removed.</param>
    public RemoveAdUI(Node containingRow)
    {
        this.containingRow = containingRow;
        Align = Anchor.Right;
        Children = [timeRemainUI, statusTxt];
        SetTimeRemain();
    }

    /// <summary>Shows the current state, and again when the time without ads is over.</summary>
    public void SetTimeRemain()
    {
        var seconds = Singleton.Of<AdsService>().GetRemoveAdRemainTime();
        containingRow.Background = seconds == 0 ? "ui/row" : "ui/row_highlight";
        timeRemainUI.Active = seconds > 0;
        statusTxt.Active = seconds <= 0;
        statusTxt.Color = seconds < 0 ? Palette.Good : Palette.Secondary;
        statusTxt.Text = Text(seconds < 0 ? LocalizeConstant.INFINITE : LocalizeConstant.NO_ACTIVE);
        timeRemainUI.SetData(TimeSpan.FromSeconds(seconds), SetTimeRemain, showDays: true);
    }
}
