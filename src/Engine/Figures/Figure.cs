using System.Numerics;

namespace Engine;

/// <summary>A cut-out figure that plays motions.</summary>
/// <remarks>
/// A figure has four tracks, each with a motion of its own. Track 1 moves the body, and the motions of tracks 0, 2 and
/// 3 are added to it.
/// </remarks>
public sealed partial class Figure
{
    /// <summary>The number of the track whose motions move the body, which is the default.</summary>
    public const int BodyTrack = 1;

    /// <summary>The units of a figure's canvas that are one world unit.</summary>
    public const float UnitsPerWorldUnit = 142;

    // The seconds before and after a hit in which the weapon leaves a trail.
    private const float TrailSecondsBeforeHit = 0.08f;
    private const float TrailSecondsAfterHit = 0.03f;
    private readonly FigureData data;
    private readonly MotionTrack?[] tracks = new MotionTrack?[4];
    private readonly HeldSprite?[] heldSprites;
    private readonly bool[] isPartHidden;
    private readonly float[] pose;
    private readonly float[] scratchPose;

    // Converts the space of the drawing to that of the figure, for each part.
    private readonly Matrix3x2[] partTransforms;
    private readonly Ragdoll ragdoll;
    private long lastRunNumber;
    private float extrapolatedSeconds;

    /// <param name="key">The key of the drawing, such as heroes/hero_101. If it is missing, nothing is drawn, but
    /// motions take their time all the same.</param>
    public Figure(string key)
        : this(Game.Current.Single<FigureLibrary>().Get(key))
    {
    }

    internal Figure(FigureData data)
    {
        this.data = data;
        pose = new float[PoseLength];
        scratchPose = new float[PoseLength];
        partTransforms = new Matrix3x2[data.Parts.Length];
        heldSprites = new HeldSprite?[data.Pieces.Length];
        isPartHidden = new bool[data.Parts.Length];
        ragdoll = new Ragdoll(data);
    }

    /// <summary>Raised for each event that a motion passes, with its name.</summary>
    public event Action<MotionRun, string>? EventRaised;

    /// <summary>Raised when a motion starts.</summary>
    public event Action<MotionRun>? MotionStarted;

    /// <summary>The speed of all motions: 1 is normal, and 0 stops them.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>
    /// The speed of the figure over the ground, in canvas units a second. Motions such as running are
    /// played at a speed that matches it, so that the feet don't slide. If 0, they are played at their normal speed.
    /// </summary>
    public float GroundSpeed { get; set; }

    /// <summary>Whether the figure looks to the left. The light still comes from the upper left.</summary>
    public bool FacesLeft { get; set; }

    internal FigureData Data => data;

    /// <summary>Whether an attack or skill hits at about this moment.</summary>
    internal bool IsStriking => tracks[BodyTrack]?.IsNearHit(TrailSecondsBeforeHit, TrailSecondsAfterHit) ?? false;

    internal bool IsAdvancing { get; private set; }

    internal int PoseLength => data.Parts.Length * Pose.ValuesPerPart;

    internal Span<float> ScratchPose => scratchPose;

    internal bool HasAnyMotion
    {
        get
        {
            foreach (var track in tracks)
            {
                if (track?.Motion is not null)
                {
                    return true;
                }
            }

            return false;
        }
    }

    /// <summary>Whether the figure has a motion.</summary>
    public bool Has(string motion) => data.Has(motion);

    /// <summary>Returns the length of a motion in seconds, at normal speed.</summary>
    public float LengthOf(string motion) => data[motion].Length;

    /// <summary>Starts a motion in place of the one on its track.</summary>
    /// <param name="motion">The name of the motion, such as attack1. If it is empty, nothing happens.</param>
    /// <param name="loop">Whether the motion is repeated, or null for its own setting.</param>
    /// <param name="track">The track, from 0 to 3.</param>
    public MotionRun Play(string motion, bool? loop = null, int track = BodyTrack)
    {
        if (motion.Length == 0)
        {
            return default;
        }

        var nextMotion = data[motion];
        return GetTrack(track).Play(nextMotion, loop ?? nextMotion.Loops);
    }

    /// <summary>Starts a motion when the one on its track has ended, or the present cycle of a loop.</summary>
    /// <param name="motion">The name of the motion. If it is empty, nothing happens.</param>
    /// <param name="loop">Whether the motion is repeated, or null for its own setting.</param>
    /// <param name="delay">The seconds to wait after that end.</param>
    /// <param name="track">The track, from 0 to 3.</param>
    public MotionRun Queue(string motion, bool? loop = null, float delay = 0, int track = BodyTrack)
    {
        if (motion.Length == 0)
        {
            return default;
        }

        var nextMotion = data[motion];
        return GetTrack(track).Queue(nextMotion, loop ?? nextMotion.Loops, delay);
    }

    /// <summary>Whether a track has this motion, which may have ended and keeps its last pose.</summary>
    public bool IsShowing(string motion, int track = BodyTrack) => tracks[track]?.Motion?.Name == motion;

    /// <summary>Removes the motion and the queue of a track: at once, or softly by blending out.</summary>
    public void Clear(int track, bool softly = false)
    {
        tracks[track]?.Clear(softly);
        isPoseCurrent = false;
    }

    /// <summary>Resets the figure to the pose of its drawing, so that a pool can show it again.</summary>
    public void Reset()
    {
        foreach (var track in tracks)
        {
            track?.Clear(false);
        }

        ragdoll.Stop();
        Speed = 1;
        Tint = default;
        isPoseCurrent = false;
    }

    /// <summary>
    /// Advances the motions and the ragdoll, and raises the events and ends of motions that fall into this time, in
    /// order. Listeners may start and clear motions.
    /// </summary>
    public void Advance(float seconds)
    {
        AdvanceMotions(seconds);
        Extrapolate(0, seconds);
    }

    /// <summary>
    /// Stops a running <see cref="Advance"/> before its next event, because the figure is no longer shown.
    /// </summary>
    public void StopAdvancing() => IsAdvancing = false;

    /// <summary>Turns the figure into a ragdoll that flies, tumbles and fades, whatever its motions do.</summary>
    /// <param name="velocity">The velocity in canvas units a second, to the right and down.</param>
    /// <param name="restSeconds">The seconds on the ground before the figure fades.</param>
    public void Throw(Vector2 velocity, float restSeconds = 0.4f)
    {
        // Measuring the pictures is slow, and only matters if the figure is drawn.
        var size = Game.Current.Options.Draws ? Size : data.Box.Size;
        UpdatePose();
        ragdoll.Start(pose, new Vector2(size.Width, size.Height),
            FacesLeft ? velocity with { X = -velocity.X } : velocity, restSeconds);
    }

    /// <summary>Blends from the ragdoll back to the motions.</summary>
    public void Recover(float seconds = 0.25f) => ragdoll.Recover(seconds);

    /// <summary>Advances the motions, but not the ragdoll.</summary>
    internal void AdvanceMotions(float seconds)
    {
        IsAdvancing = true;
        isPoseCurrent = false;
        extrapolatedSeconds = 0;
        foreach (var track in tracks)
        {
            track?.Advance(seconds);
        }

        IsAdvancing = false;
    }

    /// <summary>
    /// Draws the motions some seconds ahead of where they are, because they advance in whole physics steps, and
    /// advances the ragdoll.
    /// </summary>
    internal void Extrapolate(float motionSeconds, float seconds)
    {
        isPoseCurrent = false;
        extrapolatedSeconds = motionSeconds;
        ragdoll.Advance(seconds * Speed);
    }

    internal long NextRunNumber() => ++lastRunNumber;

    internal float GetSpeed(Motion motion) => motion.Stride > 0 && GroundSpeed > 0
        ? Speed * Math.Clamp(GroundSpeed * motion.Length / motion.Stride, 0.4f, 3)
        : Speed;

    internal void RaiseEvent(MotionRun run, string name) => EventRaised?.Invoke(run, name);

    internal void RaiseStart(MotionRun run)
    {
        isPoseCurrent = false;
        MotionStarted?.Invoke(run);
    }

    private MotionTrack GetTrack(int index) => tracks[index] ??= new MotionTrack(this);
}
