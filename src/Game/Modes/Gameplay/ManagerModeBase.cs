using Engine;

namespace Gameplay.Mode;

/// <summary>The root of a mode: it opens and closes the battle and knows who is in it.</summary>
public abstract class ManagerModeBase : Component
{
    public abstract GameplayMode GameplayMode { get; }
}
