using Gameplay;
using Gameplay.Mode;

namespace PlayerData;

/// <summary>The modes of play. Each feature adds its own in a part of this class.</summary>
public sealed partial class GameModes : Registry<GameMode>
{
    /// <summary>The names of those that can be played.</summary>
    public static IReadOnlyList<GameplayMode> Known =>
        [.. Singleton.Of<GameModes>().Entries.Select(static mode => mode.GameplayMode).Order()];

    /// <summary>Tells how the scene of each is built.</summary>
    public static void Register(Templates templates)
    {
        foreach (var mode in Singleton.Of<GameModes>().Entries)
        {
            templates.Register($"{GameplayConstant.GAMEPLAY_MODE}_{mode.GameplayMode}", () => new SceneObject($"{mode.GameplayMode}")
            {
                Components = [new Scenery(), new LivingLand(), .. mode.Parts()],
            });
        }
    }
}
