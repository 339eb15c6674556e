using Direction.Message;

namespace UI;

/// <summary>Closes the sheet that lies above the main view.</summary>
public sealed class CloseSheetButtonUI : CloseButtonUI
{
    protected override void Close() => WorldMessenger.Pub(default(CloseMainMenu));
}
