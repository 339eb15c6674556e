namespace Engine;

/// <summary>The layers of the world, from back to front.</summary>
public enum WorldLayer { Backdrop, Ground, Shadows, Back, Actors, Front, Labels }

/// <summary>A component that shows something in the world.</summary>
public abstract class Visual : Component
{
    public WorldLayer Layer { get; set; } = WorldLayer.Actors;

    /// <summary>The z-order among visuals with the same layer and depth. The highest is in front.</summary>
    public float Order { get; set; }

    /// <summary>The opacity, from 0 to 1.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>
    /// How far from the object's position the visual may draw, in units of the object. If nothing within this distance
    /// is in view, the visual is left out.
    /// </summary>
    public float DrawRadius { get; set; } = 6;

    /// <summary>Whether the component draws in canvas space, and not in that of its object.</summary>
    internal virtual bool DrawsInCanvasSpace => false;

    /// <summary>The depth of the object in this frame.</summary>
    internal float SortDepth { get; set; }

    internal StepInterpolation Interpolation;

    /// <summary>Draws with the object's position at the origin. A unit is a world unit, and y points down.</summary>
    public abstract void Draw(Painter painter);
}
