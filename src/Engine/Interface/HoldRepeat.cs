namespace Engine;

/// <summary>How a button clicks on while it is held, in game time: the waits shorten until they are the shortest.</summary>
/// <param name="After">The wait after the first click.</param>
/// <param name="Every">The wait after the second.</param>
/// <param name="Fastest">The shortest wait.</param>
/// <param name="Quicken">How much of a wait the next one has.</param>
public sealed record HoldRepeat(float After = 0.5f, float Every = 0.16f, float Fastest = 0.05f, float Quicken = 0.85f);
