namespace UI;

/// <summary>Closes the modal it belongs to.</summary>
public sealed class CloseModalButtonUI(bool playAnimClose = true) : CloseButtonUI
{
    protected override void Close() => UIService.CloseModal(this, playAnimClose);
}
