namespace UI;

/// <summary>A close button for the modal that it belongs to.</summary>
public sealed class CloseModalButtonUI(bool playAnimClose = true) : CloseButtonUI
{
    protected override void Close() => UIService.CloseModal(this, playAnimClose);
}
