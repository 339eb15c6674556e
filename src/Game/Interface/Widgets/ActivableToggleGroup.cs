namespace UI;

/// <summary>Togglers of which the last one tapped is active, and no other.</summary>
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

    /// <summary>Makes one the active one; none for nobody.</summary>
    public void OnClick(ActivableToggler? targetToggler)
    {
        foreach (var toggler in togglers)
        {
            toggler.Toggle(toggler == targetToggler);
        }
    }
}
