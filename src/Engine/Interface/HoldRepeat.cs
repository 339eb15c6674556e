namespace Engine;

/// <summary>How a button repeats its clicks while it is held down. All times are in scaled seconds.</summary>
/// <param name="FirstDelay">The time between the first click and the second.</param>
/// <param name="SecondDelay">The time between the second click and the third.</param>
/// <param name="MinDelay">The shortest time between two clicks.</param>
/// <param name="DelayFactor">Each further time is the one before, multiplied by this factor.</param>
public sealed record HoldRepeat(float FirstDelay = 0.5f, float SecondDelay = 0.16f, float MinDelay = 0.05f, float DelayFactor = 0.85f);
