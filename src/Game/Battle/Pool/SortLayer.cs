namespace Utils;

/// <summary>
/// Sets the drawing order of objects at the same depth. Those farther from the ground line are drawn in front, together
/// with their children.
/// </summary>
public sealed class SortLayer : Component
{
    private const double SortDelay = 0.5;

    protected override void Created() => Sort();

    // Sorted again after a short delay, because an object that was just thrown or spawned is still moving.
    protected override void Enabled() => After(SortDelay, Sort);

    private void Sort() => Sort(Object, (int)Math.Abs(Object.WorldPosition.Y * 1000));

    private static void Sort(SceneObject sceneObject, int order)
    {
        foreach (var component in sceneObject.Components)
        {
            if (component is Visual visual)
            {
                visual.Order = order;
            }
        }

        foreach (var child in sceneObject.Children)
        {
            if (child.Active)
            {
                Sort(child, order);
            }
        }
    }
}
