using System.Numerics;

namespace Engine;

/// <summary>
/// The position of a finger or the mouse. Id 0 is the mouse, which is also listed while no button is down.
/// </summary>
public readonly record struct Pointer(int Id, Vector2 Position, bool IsDown);
