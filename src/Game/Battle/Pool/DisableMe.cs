namespace Utils;

/// <summary>Deactivates its object some time after it was activated.</summary>
public sealed class DisableMe : ShortLived
{
    protected override void End() => Object.Active = false;
}
