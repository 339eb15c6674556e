namespace Engine;

/// <summary>The layers of the world, from back to front.</summary>
public enum WorldLayer { Backdrop, Ground, Shadows, Back, Actors, Front, Labels }

/// <summary>A component that shows something in the world.</summary>
public abstract class Visual : Component
{
    public WorldLayer Layer { get; set; } = WorldLayer.Actors;

    /// <summary>Within a layer, higher ones stand in front.</summary>
    public float Order { get; set; }

    /// <summary>Its opacity.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Draws it. The painter stands at the object's place; one unit is one world unit, y runs down.</summary>
    public abstract void Draw(Painter painter);
}
