using Engine;

namespace Utils;

/// <summary>Lets what stands lower on the screen be drawn in front, for its object and all that belongs to it.</summary>
public sealed class SortLayer : Component
{
    private const double Settled = 0.5;

    protected override void Created() => Sort();

    // What is thrown or spawned has come to its place by then.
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
