namespace Engine;

/// <summary>How a button repeats its clicks while it is held down. All times are in seconds of game time.</summary>
/// <param name="After">The time between the first click and the second.</param>
/// <param name="Every">The time between the second click and the third.</param>
/// <param name="Fastest">The shortest time between two clicks.</param>
/// <param name="Quicken">Each further time is the one before, multiplied by this factor.</param>
public sealed record HoldRepeat(float After = 0.5f, float Every = 0.16f, float Fastest = 0.05f, float Quicken = 0.85f);
