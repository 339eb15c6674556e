namespace Engine;

/// <summary>The layers of the world, from back to front.</summary>
public enum WorldLayer { Backdrop, Ground, Shadows, Back, Actors, Front, Labels }

/// <summary>A component that shows something in the world.</summary>
public abstract class Visual : Component
{
    public WorldLayer Layer { get; set; } = WorldLayer.Actors;

    /// <summary>The z-order among visuals with the same layer and depth: higher ones are in front.</summary>
    public float Order { get; set; }

    /// <summary>Its opacity.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>
    /// How far from the place of its object it draws, in world units. Out of sight it is not drawn at all.
    /// </summary>
    public float DrawRadius { get; set; } = 6;

    /// <summary>Whether the component draws in canvas space, and not in that of its object.</summary>
    internal virtual bool IsOnCanvas => false;

    /// <summary>The depth of its object in this frame.</summary>
    internal float SortDepth { get; set; }

    internal StepInterpolation Interpolation;

    /// <summary>Draws it with its object's place at the origin. One unit is one world unit, and y runs down.</summary>
    public abstract void Draw(Painter painter);
}
