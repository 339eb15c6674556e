using System.Numerics;

namespace Engine;

/// <summary>
/// A cut-out figure that plays motions. Track 1 moves the body; the motions of tracks 0, 2 and 3 are added to it.
/// </summary>
public sealed partial class Figure
{
    /// <summary>The track of the body, used where none is named.</summary>
    public const int Body = 1;

    /// <summary>How many units of its canvas a figure has to a world unit.</summary>
    public const float UnitsPerWorldUnit = 142;

    private const float StrikeBefore = 0.08f;
    private const float StrikeAfter = 0.03f;
    private readonly FigureData data;
    private readonly MotionTrack?[] tracks = new MotionTrack?[4];
    private readonly HeldSprite?[] heldSprites;
    private readonly bool[] hidden;
    private readonly float[] pose;
    private readonly float[] scratch;
    private readonly Matrix3x2[] places;
    private readonly Ragdoll ragdoll;
    private long numbers;
    private float ahead;

    /// <summary>The figure of a drawing.</summary>
    /// <param name="key">Folder and name, such as heroes/hero_101. If it is missing, nothing is drawn, but motions take
    /// their time all the same.</param>
    public Figure(string key)
        : this(Game.Current.Single<FigureLibrary>().Get(key))
    {
    }

    internal Figure(FigureData data)
    {
        this.data = data;
        pose = new float[PoseLength];
        scratch = new float[PoseLength];
        places = new Matrix3x2[data.Parts.Length];
        heldSprites = new HeldSprite?[data.Pieces.Length];
        hidden = new bool[data.Parts.Length];
        ragdoll = new Ragdoll(data);
    }

    /// <summary>Raised for each event that a motion passes, with its name.</summary>
    public event Action<MotionRun, string>? EventRaised;

    /// <summary>Raised when a motion starts.</summary>
    public event Action<MotionRun>? MotionStarted;

    /// <summary>How fast all motions run: 1 as drawn, 0 is frozen.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>
    /// The speed of the figure over the ground, in canvas units a second. Steps keep pace with it, so that the feet
    /// don't slide; with 0 they run as drawn.
    /// </summary>
    public float GroundSpeed { get; set; }

    /// <summary>Whether the figure looks to the left. The light still comes from the upper left.</summary>
    public bool FacesLeft { get; set; }

    internal FigureData Data => data;

    /// <summary>Whether an attack is hitting now, and not being prepared or finished.</summary>
    internal bool IsStriking => tracks[Body]?.IsNearEvent(StrikeBefore, StrikeAfter) ?? false;

    internal bool IsAdvancing { get; private set; }

    internal int PoseLength => data.Parts.Length * Pose.Size;

    internal Span<float> Scratch => scratch;

    internal bool HasMotion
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

    /// <summary>Whether there is such a motion for it.</summary>
    public bool Has(string motion) => data.Has(motion);

    /// <summary>The seconds that a motion takes as drawn.</summary>
    public float LengthOf(string motion) => data[motion].Length;

    /// <summary>Starts a motion in place of what its track shows. Without a name nothing happens.</summary>
    /// <param name="motion">Its name, such as attack1.</param>
    /// <param name="loop">Whether it starts again at its end; null for the motion's own setting.</param>
    /// <param name="track">0 to 3.</param>
    public MotionRun Play(string motion, bool? loop = null, int track = Body)
    {
        if (motion.Length == 0)
        {
            return default;
        }

        var next = data[motion];
        return Track(track).Play(next, loop ?? next.Loops);
    }

    /// <summary>Starts a motion once that of its track has ended; a loop is played to the end of its cycle.</summary>
    /// <param name="motion">Its name.</param>
    /// <param name="loop">Whether it starts again at its end; null for the motion's own setting.</param>
    /// <param name="delay">The seconds to wait after that end.</param>
    /// <param name="track">0 to 3.</param>
    public MotionRun Queue(string motion, bool? loop = null, float delay = 0, int track = Body)
    {
        if (motion.Length == 0)
        {
            return default;
        }

        var next = data[motion];
        return Track(track).Queue(next, loop ?? next.Loops, delay);
    }

    /// <summary>Whether a motion is what a track shows, running or resting in its last pose.</summary>
    public bool Shows(string motion, int track = Body) => tracks[track]?.Motion?.Name == motion;

    /// <summary>Ends what a track shows, and empties its queue: at once, or softly by blending out.</summary>
    public void Clear(int track, bool softly = false)
    {
        tracks[track]?.Clear(softly);
        isPosed = false;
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
        isPosed = false;
    }

    /// <summary>
    /// Lets time pass, and raises all events and ends on the way in order. Listeners may start and clear motions.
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

    /// <summary>Turns the figure into a ragdoll: it flies, tumbles and stays down, whatever its motions do.</summary>
    /// <param name="velocity">Canvas units a second, right and down.</param>
    /// <param name="rest">How many seconds it lies on the ground before it fades.</param>
    public void Throw(Vector2 velocity, float rest = 0.4f)
    {
        // Measuring what is drawn is slow, and only matters where it is seen.
        var size = Game.Current.Options.Draws ? Size : data.Box.Size;
        TakePose();
        ragdoll.Start(pose, new Vector2(size.Width, size.Height),
            FacesLeft ? velocity with { X = -velocity.X } : velocity, rest);
    }

    /// <summary>Blends from the ragdoll back to its motions.</summary>
    public void Recover(float seconds = 0.25f) => ragdoll.Recover(seconds);

    /// <summary>Lets time pass for its motions, but not for the ragdoll.</summary>
    internal void AdvanceMotions(float seconds)
    {
        IsAdvancing = true;
        isPosed = false;
        ahead = 0;
        foreach (var track in tracks)
        {
            track?.Advance(seconds);
        }

        IsAdvancing = false;
    }

    /// <summary>
    /// Shows its motions this many seconds ahead of where they are, and lets time pass for the ragdoll.
    /// </summary>
    internal void Extrapolate(float further, float seconds)
    {
        isPosed = false;
        ahead = further;
        ragdoll.Advance(seconds * Speed);
    }

    internal long NextNumber() => ++numbers;

    internal float RateOf(Motion motion) => motion.Stride > 0 && GroundSpeed > 0
        ? Speed * Math.Clamp(GroundSpeed * motion.Length / motion.Stride, 0.4f, 3)
        : Speed;

    internal void Raise(MotionRun run, string name) => EventRaised?.Invoke(run, name);

    internal void RaiseStart(MotionRun run)
    {
        isPosed = false;
        MotionStarted?.Invoke(run);
    }

    private MotionTrack Track(int index) => tracks[index] ??= new MotionTrack(this);
}
