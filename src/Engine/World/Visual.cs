namespace Engine;

/// <summary>The layers of the world, from back to front.</summary>
public enum WorldLayer { Backdrop, Ground, Shadows, Back, Actors, Front, Labels }

/// <summary>A component that shows something in the world.</summary>
public abstract class Visual : Component
{
    public WorldLayer Layer { get; set; } = WorldLayer.Actors;

    /// <summary>Among those of a layer that stand equally deep, higher ones are in front.</summary>
    public float Order { get; set; }

    /// <summary>Its opacity.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>How far from the place of its object it draws, in world units. Out of sight it is not drawn at all.</summary>
    public float Reach { get; set; } = 6;

    /// <summary>Whether the painter stands on the canvas and not at the object's place.</summary>
    internal virtual bool IsOnCanvas => false;

    /// <summary>How deep it stands in this frame.</summary>
    internal float Standing { get; set; }

    internal Glide Glide;

    /// <summary>Draws it. The painter stands at the object's place; one unit is one world unit, y runs down.</summary>
    public abstract void Draw(Painter painter);
}
