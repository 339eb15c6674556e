namespace Utils;

/// <summary>Of things that stand equally deep, draws those farther from the ground line in front, with all that is theirs.</summary>
public sealed class SortLayer : Component
{
    private const double Settled = 0.5;

    protected override void Created() => Sort();

    // Sorted after a short delay, because an object that was just thrown or spawned isn't in its place yet.
    protected override void Enabled() => After(Settled, Sort);

    private void Sort() => Sort(Object, (int)Math.Abs(Object.WorldPosition.Y * 1000));

    private static void Sort(SceneObject branch, int order)
    {
        foreach (var component in branch.Components)
        {
            if (component is Visual visual)
            {
                visual.Order = order;
            }
        }

        foreach (var child in branch.Children)
        {
            if (child.Active)
            {
                Sort(child, order);
            }
        }
    }
}
