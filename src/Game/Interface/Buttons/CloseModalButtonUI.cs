namespace UI;

/// <summary>A close button for the modal that contains it.</summary>
public sealed class CloseModalButtonUI(bool playAnimClose = true) : CloseButtonUI
{
    protected override void Close() => UIService.CloseModal(this, playAnimClose);
}
