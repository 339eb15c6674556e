using Direction.Message;

namespace UI;

/// <summary>A close button for the sheet that covers the main view.</summary>
public sealed class CloseSheetButtonUI : CloseButtonUI
{
    protected override void Close() => WorldMessenger.Pub(default(CloseMainMenu));
}
