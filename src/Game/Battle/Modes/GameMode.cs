namespace Gameplay.Mode;

/// <summary>A game mode, such as the campaign or a dungeon, as a feature registers it.</summary>
/// <param name="GameplayMode">The key of the mode.</param>
/// <param name="Parts">
/// Creates its components: a <see cref="ManagerModeBase"/> and others. The <see cref="Scenery"/> is added to them.
/// </param>
public sealed record GameMode(GameplayMode GameplayMode, Func<Component[]> Parts);
