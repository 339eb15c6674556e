namespace Utils;

/// <summary>
/// Clears the trails of an object and its children when it is deactivated, so that a pooled object never draws a line
/// from its last position to the next.
/// </summary>
public sealed class TrailClear : Component
{
    private readonly List<Trail> trailRenderers = [];

    protected override void Created() => CollectTrails(Object);

    protected override void Disabled() => trailRenderers.ForEach(static trail => trail.Clear());

    private void CollectTrails(SceneObject sceneObject)
    {
        trailRenderers.AddRange(sceneObject.Components.OfType<Trail>());
        foreach (var child in sceneObject.Children)
        {
            CollectTrails(child);
        }
    }
}
