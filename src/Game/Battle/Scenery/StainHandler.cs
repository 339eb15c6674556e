using Gameplay;
using Pool;

namespace Utils;

/// <summary>A mark on the ground that fades and then goes back to its pool. There are never more than ten.</summary>
public sealed class StainHandler : Component, IUpdate
{
    /// <summary>The seconds in which one fades, unless somebody says otherwise.</summary>
    public const float BaseFadeTime = 3;

    /// <summary>How many there can be at once; the oldest gives way to the next.</summary>
    public const int MaxCount = 10;

    // One with more time left than that is still too fresh to give way.
    private const float Fresh = 4;

    private readonly List<Action> onDisable = [];
    private SpriteVisual sprite = null!;
    private float fadeTime = BaseFadeTime;
    private float remainFadeTime;

    /// <summary>How many are on the ground.</summary>
    public static int TotalCount => All.Count;

    private static List<StainHandler> All => Game.Single(static () => new Ground()).Stains;

    /// <summary>Leaves a mark where something has struck, in place of the oldest one if there are too many.</summary>
    /// <param name="kind">What struck: earth, fire or ice.</param>
    /// <param name="at">Where on the road.</param>
    /// <param name="depth">How far toward the viewer.</param>
    public static void Leave(string kind, float at, float depth)
    {
        var place = new Vector2(at, 0);
        var name = $"{GameplayConstant.STAIN_NAME}_{kind}";
        if (TotalCount >= MaxCount && GetOldestStain() is { } oldest)
        {
            if (oldest.Object.Name == name)
            {
                oldest.ReEnable(place, 0);
                oldest.Object.Depth = depth;
                return;
            }

            SingleBehaviour.Of<PoolService>().DeSpawn(oldest.Object);
        }

        if (SingleBehaviour.Of<PoolService>().Spawn(name, place, depth)?.Get<StainHandler>() is { } stain)
        {
            AddStain(stain);
        }
    }

    /// <summary>Counts a mark until it is gone.</summary>
    public static void AddStain(StainHandler stain)
    {
        var all = All;
        if (!all.Contains(stain))
        {
            all.Add(stain);
            stain.onDisable.Add(() => all.Remove(stain));
        }
    }

    /// <summary>The one that will be gone first; none if all are fresh.</summary>
    public static StainHandler? GetOldestStain()
    {
        StainHandler? oldest = null;
        foreach (var stain in All)
        {
            if (stain.remainFadeTime < (oldest?.remainFadeTime ?? Fresh))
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

    /// <summary>Gives it more or less time; what has passed already counts.</summary>
    public void SetFadeTime(float seconds)
    {
        remainFadeTime += seconds - fadeTime;
        fadeTime = seconds;
    }

    public float GetRemainTime() => remainFadeTime;

    public SpriteVisual GetSprite() => sprite;

    /// <summary>Is as fresh as new, somewhere else.</summary>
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
        onDisable.ForEach(static gone => gone());
        onDisable.Clear();
    }

    private sealed class Ground
    {
        public List<StainHandler> Stains { get; } = [];
    }
}
