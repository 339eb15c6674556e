namespace UI;

/// <summary>Lets its owner do the closing.</summary>
public sealed class CloseActionButtonUI(Action close) : CloseButtonUI
{
    protected override void Close() => close();
}
