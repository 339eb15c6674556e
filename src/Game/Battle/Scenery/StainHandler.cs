using Gameplay;
using Pool;

namespace Utils;

/// <summary>A stain on the ground that fades out and returns to its pool.</summary>
public sealed class StainHandler : Component, IUpdate
{
    /// <summary>The default seconds in which a stain fades out.</summary>
    public const float BaseFadeTime = 3;

    /// <summary>The maximum number of stains. The oldest one is replaced by the next.</summary>
    public const int MaxCount = 10;

    // Stains that have more seconds left than this are not replaced.
    private const float MaxReplacedFadeTime = 4;

    private readonly List<Action> onDisable = [];
    private SpriteVisual sprite = null!;
    private float fadeTime = BaseFadeTime;
    private float remainFadeTime;

    /// <summary>The number of stains on the ground.</summary>
    public static int TotalCount => AllStains.Count;

    private static List<StainHandler> AllStains => Game.Single(static () => new StainList()).Stains;

    /// <summary>Adds a stain. If there are too many, it replaces the oldest one that will soon be gone.</summary>
    /// <param name="kind">The kind of stain: earth, fire or ice.</param>
    /// <param name="x">The position along the road.</param>
    /// <param name="depth">The distance from the middle of the road toward the viewer.</param>
    public static void Spawn(string kind, float x, float depth)
    {
        var position = new Vector2(x, 0);
        var name = $"{GameplayConstant.STAIN_NAME}_{kind}";
        if (TotalCount >= MaxCount && GetOldestStain() is { } oldest)
        {
            if (oldest.Object.Name == name)
            {
                oldest.ReEnable(position, 0);
                oldest.Object.Depth = depth;
                return;
            }

            SingleBehaviour.Of<PoolService>().DeSpawn(oldest.Object);
        }

        if (SingleBehaviour.Of<PoolService>().Spawn(name, position, depth)?.Get<StainHandler>() is { } stain)
        {
            AddStain(stain);
        }
    }

    /// <summary>Adds a stain to the list of those on the ground, until it is deactivated.</summary>
    public static void AddStain(StainHandler stain)
    {
        var stains = AllStains;
        if (!stains.Contains(stain))
        {
            stains.Add(stain);
            stain.onDisable.Add(() => stains.Remove(stain));
        }
    }

    /// <summary>Returns the stain that disappears first, or null if none is old enough to be replaced.</summary>
    public static StainHandler? GetOldestStain()
    {
        StainHandler? oldest = null;
        foreach (var stain in AllStains)
        {
            if (stain.remainFadeTime < (oldest?.remainFadeTime ?? MaxReplacedFadeTime))
            {
                oldest = stain;
            }
        }

        return oldest;
    }

    public static SceneObject Build(string kind)
    {
        var sprite = new SpriteVisual($"effects/stain_{kind}") { Layer = WorldLayer.Ground };
        return new SceneObject($"{GameplayConstant.STAIN_NAME}_{kind}") { Components = [sprite, new StainHandler()] };
    }

    /// <summary>Changes the seconds in which the stain fades out. The time that has passed still counts.</summary>
    public void SetFadeTime(float seconds)
    {
        remainFadeTime += seconds - fadeTime;
        fadeTime = seconds;
    }

    public float GetRemainTime() => remainFadeTime;

    public SpriteVisual GetSprite() => sprite;

    /// <summary>Shows the stain at another position, and restarts its fading.</summary>
    public void ReEnable(Vector2 position, float rotation)
    {
        remainFadeTime = fadeTime;
        (Object.Position, Object.Rotation) = (position, rotation);
    }

    public void Update()
    {
        remainFadeTime -= Clock.Delta;
        sprite.Alpha = Math.Clamp(remainFadeTime / fadeTime, 0, 1);
        if (remainFadeTime <= 0)
        {
            sprite.Alpha = 1;
            SingleBehaviour.Of<PoolService>().DeSpawn(Object);
        }
    }

    protected override void Created() => sprite = Object.Get<SpriteVisual>()!;

    protected override void Enabled() => remainFadeTime = fadeTime;

    protected override void Disabled()
    {
        onDisable.ForEach(static remove => remove());
        onDisable.Clear();
    }

    private sealed class StainList
    {
        public List<StainHandler> Stains { get; } = [];
    }
}
