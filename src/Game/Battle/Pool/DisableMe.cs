namespace Utils;

/// <summary>Switches its object off some time after it was shown.</summary>
public sealed class DisableMe : ShortLived
{
    protected override void End() => Object.Active = false;
}
