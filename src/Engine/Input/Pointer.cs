using System.Numerics;

namespace Engine;

/// <summary>Where a finger or the mouse is now. Id 0 is the mouse, which also points while no button is down.</summary>
public readonly record struct Pointer(int Id, Vector2 Position, bool IsDown);
