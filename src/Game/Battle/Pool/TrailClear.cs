namespace Utils;

/// <summary>Wipes the trails of its object when it goes, so that none leads from its last place to its next.</summary>
public sealed class TrailClear : Component
{
    private readonly List<Trail> trailRenderers = [];

    protected override void Created() => Collect(Object);

    protected override void Disabled() => trailRenderers.ForEach(static trail => trail.Clear());

    private void Collect(SceneObject branch)
    {
        trailRenderers.AddRange(branch.Components.OfType<Trail>());
        foreach (var child in branch.Children)
        {
            Collect(child);
        }
    }
}
