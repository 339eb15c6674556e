using System.Numerics;

namespace Engine;

/// <summary>
/// An effect in the world. It starts each time its object is switched on, and if it has a loop, repeats that until
/// <see cref="Finish"/> is called.
/// </summary>
public sealed class EffectVisual : Visual, IUpdate
{
    private const string StartMotion = "start";
    private const string LoopMotion = "loop";
    private const string EndMotion = "end";
    private const float FadeSeconds = 0.15f;
    private readonly EffectVisual? backEffect;
    private readonly Action endEffect;
    private float fadeSecondsLeft;

    /// <param name="key">The key of the drawing, such as skills/skill_101_impact. If there is another drawing with
    /// _back after its name, it is shown too.</param>
    public EffectVisual(string key)
    {
        endEffect = EndEffect;
        Key = key;
        Figure = new Figure(key);
        Figure.EventRaised += (_, stage) => StageReached?.Invoke(stage);
        var drawing = Figure.Data.Drawing;
        DrawnDirection = Drawing.ParseNumbers(drawing?["heading"]) is [var degrees] ? degrees : 0;
        Direction = DrawnDirection;
        StandsOnGround = drawing?["stand"] == "ground";
        Layer = drawing?["layer"] switch
        {
            "ground" => WorldLayer.Ground,
            "back" => WorldLayer.Back,
            _ => WorldLayer.Front,
        };
        var box = Figure.Box;
        DrawRadius = Math.Max(Math.Max(-box.Left, box.Right), Math.Max(-box.Top, box.Bottom)) * 1.5f / Figure.UnitsPerWorldUnit;
        if (Game.Pictures.Has(key + "_back"))
        {
            backEffect = new EffectVisual(key + "_back");
        }
    }

    /// <summary>
    /// Raised with the name of each stage (a drawn frame) of the effect when it begins, such as stage3.
    /// </summary>
    public event Action<string>? StageReached;

    /// <summary>Raised when the effect has ended.</summary>
    public event Action? Ended;

    /// <summary>The key of the drawing.</summary>
    public string Key { get; }

    public Figure Figure { get; }

    /// <summary>The direction of flight, in degrees clockwise from the right. By default that of the drawing.</summary>
    public float Direction { get; set; }

    /// <summary>The direction in which the effect flies in its drawing.</summary>
    public float DrawnDirection { get; }

    /// <summary>Whether to place the effect on the ground below its target.</summary>
    public bool StandsOnGround { get; }

    /// <summary>Whether <see cref="Finish"/> was called, so that the effect is about to end.</summary>
    public bool IsFinishing { get; private set; }

    /// <summary>Whether the effect has ended.</summary>
    public bool HasEnded { get; private set; }

    internal EffectPool? Pool { get; init; }

    /// <summary>
    /// Shows an effect at a position of an object. It returns to the pool when it has ended, and must not be used after
    /// that.
    /// </summary>
    public static EffectVisual Show(SceneObject parent, string key, Vector2 position) =>
        Game.Single<EffectPool>().Show(parent, key, position);

    /// <summary>Ends the loop: the effect plays its end, or fades out if it has none.</summary>
    public void Finish()
    {
        backEffect?.Finish();
        if (IsFinishing || HasEnded)
        {
            return;
        }

        IsFinishing = true;
        if (Figure.Has(EndMotion))
        {
            Figure.Play(EndMotion).OnEnd(endEffect);
        }
        else if (Figure.Has(LoopMotion))
        {
            fadeSecondsLeft = FadeSeconds;
        }
    }

    public void Update()
    {
        Figure.Advance(Clock.Delta);
        if (fadeSecondsLeft > 0)
        {
            fadeSecondsLeft -= Clock.Delta;
            if (fadeSecondsLeft <= 0)
            {
                EndEffect();
            }
        }
    }

    public override void Draw(Painter painter)
    {
        if (HasEnded)
        {
            return;
        }

        // An effect that flies to the left is mirrored rather than turned upside down, so that the light stays above.
        var isMirrored = MathF.Cos(Direction * (MathF.PI / 180)) < -0.01f;
        var rotation = isMirrored ? Direction - 180 + DrawnDirection : Direction - DrawnDirection;
        Figure.FacesLeft = isMirrored;
        painter.Push(Matrix3x2.CreateScale(1 / Figure.UnitsPerWorldUnit) * Matrix3x2.CreateRotation(rotation * (MathF.PI / 180)));
        painter.PushAlpha(IsFinishing && fadeSecondsLeft > 0 ? fadeSecondsLeft / FadeSeconds : 1);
        Figure.Draw(painter);
        painter.PopAlpha();
        painter.Pop();
    }

    protected override void Created()
    {
        if (backEffect is not null)
        {
            Object.Add(backEffect);
        }
    }

    protected override void Enabled()
    {
        Figure.Reset();
        HasEnded = IsFinishing = false;
        fadeSecondsLeft = 0;
        if (!Figure.Has(LoopMotion))
        {
            Figure.Play(StartMotion).OnEnd(endEffect);
        }
        else if (Figure.Has(StartMotion))
        {
            Figure.Play(StartMotion);
            Figure.Queue(LoopMotion);
        }
        else
        {
            Figure.Play(LoopMotion);
        }
    }

    protected override void Disabled()
    {
        Figure.StopAdvancing();
        if (Pool is not null)
        {
            StageReached = null;
            Ended = null;
            Pool.Return(this);
        }
    }

    private void EndEffect()
    {
        HasEnded = true;
        Ended?.Invoke();
        if (Pool is not null)
        {
            Object.Active = false;
        }
    }
}
