namespace Utils;

/// <summary>Four invisible walls just outside of the view at the start. They don't follow the camera.</summary>
public sealed class ScreenEdgeCollider : Component
{
    /// <summary>Thickness of the walls in units of the world.</summary>
    public float Thickness { get; init; } = 4;

    protected override void Started()
    {
        var visibleArea = Game.Canvas.VisibleArea;
        var topLeft = Game.World.FromCanvas(new Vector2(visibleArea.Left, visibleArea.Top));
        var bottomRight = Game.World.FromCanvas(new Vector2(visibleArea.Right, visibleArea.Bottom));
        var viewSize = bottomRight - topLeft;
        var wallDistance = (viewSize + new Vector2(Thickness)) / 2;
        Build("Top", new Vector2(0, -wallDistance.Y), viewSize with { Y = Thickness });
        Build("Bottom", new Vector2(0, wallDistance.Y), viewSize with { Y = Thickness });
        Build("Right", new Vector2(wallDistance.X, 0), viewSize with { X = Thickness });
        Build("Left", new Vector2(-wallDistance.X, 0), viewSize with { X = Thickness });

        void Build(string edge, Vector2 offset, Vector2 size)
        {
            var wall = Object.Add(new SceneObject($"{edge}Collider"));
            wall.WorldPosition = ((topLeft + bottomRight) / 2) + offset;
            wall.Add(new BoxCollider { Size = size });
        }
    }
}
