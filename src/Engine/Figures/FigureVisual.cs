using System.Numerics;

namespace Engine;

/// <summary>Draws a figure in the world, with its ground point at the position of the object.</summary>
public sealed class FigureVisual(Figure figure) : Visual, IPhysicsStep, IUpdate
{
    private const float SmoothingRate = 12;
    private const float MinGroundSpeed = 5;

    // A figure that turns round is a little narrower for two frames.
    private const int TurnFrames = 2;
    private const float WidthReductionPerTurnFrame = 0.14f;
    private readonly Shadow shadow = new(figure);
    private readonly BladeTrail trail = new(figure);
    private float lastX = float.NaN;
    private float averageSpeed;
    private bool wasFacingLeft;
    private int turnFramesLeft;

    /// <param name="key">The key of the drawing, such as heroes/hero_101.</param>
    public FigureVisual(string key)
        : this(new Figure(key))
    {
    }

    public Figure Figure => figure;

    /// <summary>Whether the figure has a shadow.</summary>
    public bool HasShadow
    {
        get => shadow.IsOn;
        set => shadow.IsOn = value;
    }

    /// <summary>Whether the weapon leaves a bright trail when it is swung.</summary>
    public bool HasTrail { get; set; }

    /// <summary>Returns the present position of a slot such as the muzzle, in the scene.</summary>
    public Vector2 SlotPosition(string slot) =>
        Vector2.Transform(figure.SlotPosition(slot) / Figure.UnitsPerWorldUnit, Object.WorldMatrix);

    // Motions advance in physics steps, so that hits fall at the same time at any frame rate.
    void IPhysicsStep.PhysicsStep() => figure.AdvanceMotions(Clock.StepSeconds);

    public void Update()
    {
        turnFramesLeft = wasFacingLeft == figure.FacesLeft ? Math.Max(0, turnFramesLeft - 1) : TurnFrames;
        wasFacingLeft = figure.FacesLeft;
        KeepFeetOnGround();
        figure.Extrapolate(Game.Options.Draws ? Clock.StepProgress * Clock.StepSeconds : 0, Clock.Delta);
        if (HasTrail && Game.Options.Draws)
        {
            trail.TrackBlade(Clock.Delta);
        }
    }

    public override void Draw(Painter painter)
    {
        painter.Push(Matrix3x2.CreateScale(
            (1 - (WidthReductionPerTurnFrame * turnFramesLeft)) / Figure.UnitsPerWorldUnit, 1 / Figure.UnitsPerWorldUnit));
        if (HasTrail)
        {
            trail.Draw(painter);
        }

        figure.Draw(painter);
        painter.Pop();
    }

    protected override void Created() => Object.Add(shadow);

    protected override void Enabled()
    {
        lastX = float.NaN;
        averageSpeed = 0;
        turnFramesLeft = 0;
        wasFacingLeft = figure.FacesLeft;
        trail.Clear();
    }

    protected override void Disabled() => figure.StopAdvancing();

    // Physics moves the figure in whole steps, so its speed is averaged over several frames.
    private void KeepFeetOnGround()
    {
        var x = Object.WorldPosition.X;
        if (Clock.Delta > 0 && !float.IsNaN(lastX))
        {
            var figureScale = Math.Abs(Object.Scale.X) / Figure.UnitsPerWorldUnit;
            var speed = figureScale > 0 ? Math.Abs(x - lastX) / Clock.Delta / figureScale : 0;
            averageSpeed += (speed - averageSpeed) * (1 - MathF.Exp(-SmoothingRate * Clock.Delta));

            // The motion of a figure that runs on the spot keeps its normal speed.
            figure.GroundSpeed = averageSpeed > MinGroundSpeed ? averageSpeed : 0;
        }

        lastX = x;
    }
}
