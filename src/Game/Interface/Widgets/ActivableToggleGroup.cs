namespace UI;

/// <summary>A group of togglers. Only the one that was tapped last is active.</summary>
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

    /// <summary>Activates one toggler and no other, or none at all for null.</summary>
    public void OnClick(ActivableToggler? targetToggler)
    {
        foreach (var toggler in togglers)
        {
            toggler.Toggle(toggler == targetToggler);
        }
    }
}
