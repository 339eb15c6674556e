namespace UI;

/// <summary>
/// A button, and a part of the view that looks active or not. A click only calls <see cref="OnClickCallback"/>, which
/// decides whether the look changes.
/// </summary>
public sealed class ActivableToggler
{
    private readonly IActivableUI activableUI;

    public ActivableToggler(Button button, IActivableUI activableUI, bool isLocked = false)
    {
        this.activableUI = activableUI;
        IsLocked = isLocked;
        button.Clicked += OnClick;
        Toggle(false);
    }

    /// <summary>Whether clicks are ignored.</summary>
    public bool IsLocked { get; private set; }

    /// <summary>Whether the part looks active.</summary>
    public bool State { get; private set; }

    public Action<ActivableToggler>? OnClickCallback { get; set; }

    public void Unlock() => IsLocked = false;

    public void Toggle() => Toggle(!State);

    public void Toggle(bool value)
    {
        State = value;
        activableUI.Toggle(value);
    }

    private void OnClick()
    {
        if (!IsLocked)
        {
            OnClickCallback?.Invoke(this);
        }
    }
}
