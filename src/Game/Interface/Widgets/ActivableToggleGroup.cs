namespace UI;

/// <summary>A group of togglers. Only the one that was clicked last is active.</summary>
public class ActivableToggleGroup
{
    private readonly IReadOnlyList<ActivableToggler> togglers;

    public ActivableToggleGroup(params IReadOnlyList<ActivableToggler> togglers)
    {
        this.togglers = togglers;
        foreach (var toggler in togglers)
        {
            toggler.OnClickCallback = OnClick;
        }
    }

    /// <summary>Activates one toggler and deactivates all others. For null it deactivates all.</summary>
    public void OnClick(ActivableToggler? targetToggler)
    {
        foreach (var toggler in togglers)
        {
            toggler.Toggle(toggler == targetToggler);
        }
    }
}
