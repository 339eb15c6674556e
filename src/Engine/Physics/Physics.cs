namespace Engine;

/// <summary>Bodies, triggers and gravity of a scene, in world units.</summary>
public sealed class Physics
{
    internal void Step(float seconds)
    {
    }
}
