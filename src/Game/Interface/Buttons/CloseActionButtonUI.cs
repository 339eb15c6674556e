namespace UI;

/// <summary>A close button that calls an action of its owner.</summary>
public sealed class CloseActionButtonUI(Action close) : CloseButtonUI
{
    protected override void Close() => close();
}
