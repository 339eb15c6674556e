using Direction.Message;

namespace UI;

/// <summary>A close button for the open sheet of the main screen.</summary>
public sealed class CloseSheetButtonUI : CloseButtonUI
{
    protected override void Close() => WorldMessenger.Pub(default(CloseMainMenu));
}
