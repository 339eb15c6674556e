namespace Engine;

/// <summary>How a button repeats its clicks while it is held. All waits are in seconds of game time.</summary>
/// <param name="After">The wait between the first click and the second.</param>
/// <param name="Every">The wait between the second click and the third.</param>
/// <param name="Fastest">The shortest wait.</param>
/// <param name="Quicken">Each further wait is the one before it times this factor.</param>
public sealed record HoldRepeat(float After = 0.5f, float Every = 0.16f, float Fastest = 0.05f, float Quicken = 0.85f);
