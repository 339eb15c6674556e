using Gameplay;
using Gameplay.Mode;

namespace PlayerData;

/// <summary>The registry of game modes. Each feature adds its modes in its own part of this partial class.</summary>
public sealed partial class GameModes : Registry<GameMode>
{
    /// <summary>All registered game modes.</summary>
    public static IReadOnlyList<GameplayMode> RegisteredModes =>
        [.. Singleton.Of<GameModes>().Entries.Select(static mode => mode.GameplayMode).Order()];

    /// <summary>Registers a builder for the scene of each game mode.</summary>
    public static void Register(Templates templates)
    {
        foreach (var mode in Singleton.Of<GameModes>().Entries)
        {
            templates.Register($"{GameplayConstant.GAMEPLAY_MODE}_{mode.GameplayMode}", () => new SceneObject($"{mode.GameplayMode}")
            {
                Components = [new Scenery(), new SceneryAnimation(), .. mode.Parts()],
            });
        }
    }
}
