namespace Utils;

/// <summary>Plays a motion of a figure from its beginning each time its object is shown.</summary>
public sealed class PlaySpineOnEnable : Component
{
    public Figure? SkeletonAnimation { get; set; }

    public string AnimationName { get; set; } = "";

    protected override void Enabled()
    {
        if (SkeletonAnimation is { } figure)
        {
            figure.Clear(0);
            figure.Play(AnimationName, loop: false, track: 0);
        }
    }
}
