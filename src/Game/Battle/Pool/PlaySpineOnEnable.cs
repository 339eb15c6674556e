namespace Utils;

/// <summary>Plays an animation from its beginning each time its object is activated.</summary>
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
