namespace Gameplay.Mode;

/// <summary>A mode of play that a feature brings.</summary>
/// <param name="GameplayMode">Its name.</param>
/// <param name="Parts">
/// What it consists of: one <see cref="ManagerModeBase"/>, and what else it wants beside that. The land is there already.
/// </param>
public sealed record GameMode(GameplayMode GameplayMode, Func<Component[]> Parts);
