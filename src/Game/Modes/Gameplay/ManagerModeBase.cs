using Engine;

namespace Gameplay.Mode;

/// <summary>The root of a mode: it opens and closes the battle and knows who is in it.</summary>
public abstract class ManagerModeBase : Component
{
    /// <summary>The mode that is played now; none before the first has opened.</summary>
    public static ManagerModeBase? Instance => Game.Single<Present>().Mode;

    public abstract GameplayMode GameplayMode { get; }

    protected override void Created() => Game.Single<Present>().Mode = this;

    private sealed class Present
    {
        public ManagerModeBase? Mode { get; set; }
    }
}
