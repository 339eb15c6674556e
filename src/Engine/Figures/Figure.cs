using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A cut-out figure that plays motions: on track 1 those of the body, on tracks 0, 2 and 3 what is laid over them.
/// </summary>
public sealed class Figure
{
    /// <summary>The track of the body, used where none is named.</summary>
    public const int Body = 1;

    /// <summary>How many units of its canvas a figure has to a world unit.</summary>
    public const float PerUnit = 142;

    private const float BladeLength = 165;
    private const float StrikeBefore = 0.08f;
    private const float StrikeAfter = 0.03f;
    private readonly FigureData data;
    private readonly MotionTrack?[] tracks = new MotionTrack?[4];
    private readonly Held?[] held;
    private readonly bool[] hidden;
    private readonly float[] pose;
    private readonly float[] scratch;
    private readonly Matrix3x2[] places;
    private readonly Ragdoll ragdoll;
    private string skin = "";
    private FigureSkin? pictures;
    private long numbers;
    private bool isPosed;

    /// <summary>The figure of a drawing.</summary>
    /// <param name="key">Folder and name, such as heroes/hero_101. One that is missing keeps time all the same.</param>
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
        held = new Held?[data.Pieces.Length];
        hidden = new bool[data.Parts.Length];
        ragdoll = new Ragdoll(data);
    }

    /// <summary>Raised for each event that a motion passes, with its name.</summary>
    public event Action<MotionRun, string>? EventRaised;

    /// <summary>Raised when a motion starts.</summary>
    public event Action<MotionRun>? MotionStarted;

    /// <summary>How fast all motions run: 1 as drawn, 0 is frozen.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>How fast it moves over the ground, in its canvas units a second: runs keep their feet on it. 0 runs as drawn.</summary>
    public float GroundSpeed { get; set; }

    /// <summary>Whether it looks to the left. The light stays in the upper left.</summary>
    public bool FacesLeft { get; set; }

    /// <summary>Colour ramps to swap, such as "steel>gold ruby>leaf".</summary>
    public string Skin
    {
        get => skin;
        set
        {
            if (skin != value)
            {
                skin = value;
                pictures = null;
            }
        }
    }

    public Tint Tint { get; set; }

    /// <summary>The canvas of its drawing, seen from the point of the ground between its feet.</summary>
    public SKRect Box => SKRect.Create(data.Box.Left - data.Ground.X, data.Box.Top - data.Ground.Y, data.Box.Width,
        data.Box.Height);

    /// <summary>The size of what is drawn, without what it holds, in canvas units.</summary>
    public SKSize Size => data.Pieces.Length == 0 ? data.Box.Size : (pictures ??= data.Skin(skin)).Reach.Size;

    /// <summary>The pictures that it needs as it looks now, to have them baked before it is shown.</summary>
    public IEnumerable<Sprite> Sprites
    {
        get
        {
            var own = data.Pieces.Length == 0 ? null : pictures ??= data.Skin(skin);
            for (var i = 0; i < data.Pieces.Length; i++)
            {
                var sprite = held[i]?.Sprite ?? own![i];
                yield return FacesLeft ? sprite.Mirrored : sprite;
            }
        }
    }

    /// <summary>How high the present motion lifts it off the ground, and how far it shifts it, in canvas units.</summary>
    public Vector2 Shift
    {
        get
        {
            TakePose();
            return new Vector2(FacesLeft ? -pose[1] : pose[1], pose[2]);
        }
    }

    /// <summary>How visible the present motion leaves it.</summary>
    public float Alpha
    {
        get
        {
            TakePose();
            return pose[5];
        }
    }

    internal FigureData Data => data;

    /// <summary>Whether a blow is falling, not being prepared or taken back.</summary>
    internal bool IsStriking => tracks[Body]?.IsNearEvent(StrikeBefore, StrikeAfter) ?? false;

    /// <summary>Where the weapon is held and where it ends.</summary>
    internal (Vector2 Grip, Vector2 Tip) Blade
    {
        get
        {
            foreach (var (name, part, place) in data.Slots)
            {
                if (name == "weapon")
                {
                    return (Place(part, place.Translation), Place(part, Vector2.Transform(new Vector2(0, -BladeLength), place)));
                }
            }

            return default;
        }
    }

    internal bool IsAdvancing { get; private set; }

    internal int PoseLength => data.Parts.Length * Pose.Size;

    internal Span<float> Scratch => scratch;

    internal bool IsOnStage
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
    /// <param name="loop">Whether it starts again at its end; none for as it was made.</param>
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

    /// <summary>Starts a motion when what its track shows has come to its end, or to the end of its round.</summary>
    /// <param name="motion">Its name.</param>
    /// <param name="loop">Whether it starts again at its end; none for as it was made.</param>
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

    /// <summary>Ends what a track shows, with all that waits behind it: at once, or softly.</summary>
    public void Clear(int track, bool softly = false)
    {
        tracks[track]?.Clear(softly);
        isPosed = false;
    }

    /// <summary>Back to the pose of the drawing, as a pooled figure starts its next life.</summary>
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

    /// <summary>Lets time pass. All events and ends on the way are told in order; listeners may do what they like.</summary>
    public void Advance(float seconds)
    {
        IsAdvancing = true;
        isPosed = false;
        foreach (var track in tracks)
        {
            track?.Advance(seconds);
        }

        IsAdvancing = false;
        ragdoll.Advance(seconds * Speed);
    }

    /// <summary>Tells no more events of the time that is passing, because the figure has left the stage.</summary>
    public void Halt() => IsAdvancing = false;

    /// <summary>Lets go of the strings: it flies, tumbles and stays down, whatever its motions do.</summary>
    /// <param name="velocity">Canvas units a second, right and down.</param>
    /// <param name="rest">How many seconds it lies on the ground before it fades.</param>
    public void Throw(Vector2 velocity, float rest = 0.4f)
    {
        // Without a picture nobody sees how it lands.
        var size = Game.Current.Options.Draws ? Size : data.Box.Size;
        TakePose();
        ragdoll.Start(pose, new Vector2(size.Width, size.Height),
            FacesLeft ? velocity with { X = -velocity.X } : velocity, rest);
    }

    /// <summary>Leads back from where it was thrown to its motions.</summary>
    public void Recover(float seconds = 0.25f) => ragdoll.Recover(seconds);

    /// <summary>Puts another picture into a slot, or its own again.</summary>
    /// <param name="slot">Such as weapon.</param>
    /// <param name="key">A picture with data-grip, such as equipment_weapon/12; none for its own.</param>
    public void Hold(string slot, string? key)
    {
        for (var i = 0; i < held.Length; i++)
        {
            if (data.Pieces[i].Slot == slot)
            {
                held[i] = key is null ? null : Held.Of(key, data, slot);
            }
        }
    }

    /// <summary>Hides a part, such as the trail of a shot that waits, or shows it again.</summary>
    public void Hide(string part, bool isHidden = true)
    {
        if (data.Find(part) is > 0 and var index)
        {
            hidden[index] = isHidden;
        }
    }

    /// <summary>Where a slot such as the muzzle is now, seen from the ground point in canvas units. None: the chest.</summary>
    public Vector2 Point(string slot)
    {
        foreach (var (name, part, place) in data.Slots)
        {
            if (name == slot)
            {
                return Place(part, place.Translation);
            }
        }

        var chest = data.Find("torso") is > 0 and var torso ? torso : data.Find("body");
        return chest > 0
            ? Place(chest, new Vector2(data.Parts[chest].Pivot.X, (data.Box.Top + data.Ground.Y) / 2))
            : new Vector2(0, -data.Box.Height / 3);
    }

    /// <summary>Draws it with the ground point at the painter's place, in canvas units.</summary>
    public void Draw(Painter painter)
    {
        TakePose();
        if (data.Pieces.Length == 0 || pose[5] <= 0)
        {
            return;
        }

        // What fades is one body, not a heap of parts that shine through each other.
        var isFaint = pose[5] * painter.Alpha < 1;
        if (isFaint)
        {
            painter.PushGroup(FindBounds(), pose[5]);
        }

        var lit = painter.Matrix.GetDeterminant();
        for (var i = 0; i < data.Pieces.Length; i++)
        {
            if (Find(i, out var place) is not { } sprite)
            {
                continue;
            }

            painter.PushAlpha(pose[data.Pieces[i].Part * Pose.Size + 5]);
            painter.Draw(place.GetDeterminant() * lit < 0 ? sprite.Mirrored : sprite, place, Tint,
                isLively: held[i] is null);
            painter.PopAlpha();
        }

        if (isFaint)
        {
            painter.PopGroup();
        }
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

    // The picture of a piece and its place, or none while it cannot be seen.
    private Sprite? Find(int piece, out Matrix3x2 place)
    {
        var part = data.Pieces[piece].Part;
        place = FacesLeft ? places[part] * new Matrix3x2(-1, 0, 0, 1, 0, 0) : places[part];
        if (hidden[part] || (part > 0 && pose[part * Pose.Size + 5] <= 0))
        {
            return null;
        }

        if (held[piece] is { } other)
        {
            place = other.Place * place;
            return other.Sprite;
        }

        return (pictures ??= data.Skin(skin))[piece];
    }

    private SKRect FindBounds()
    {
        var bounds = SKRect.Empty;
        for (var i = 0; i < data.Pieces.Length; i++)
        {
            if (Find(i, out var place) is not { } sprite)
            {
                continue;
            }

            var box = sprite.Box;
            var middle = Vector2.Transform(new Vector2(box.MidX, box.MidY), place);
            var x = (MathF.Abs(place.M11) * box.Width + MathF.Abs(place.M21) * box.Height) / 2;
            var y = (MathF.Abs(place.M12) * box.Width + MathF.Abs(place.M22) * box.Height) / 2;
            var area = new SKRect(middle.X - x, middle.Y - y, middle.X + x, middle.Y + y);
            bounds = bounds.IsEmpty ? area : SKRect.Union(bounds, area);
        }

        return bounds;
    }

    private MotionTrack Track(int index) => tracks[index] ??= new MotionTrack(this);

    private Vector2 Place(int part, Vector2 point)
    {
        TakePose();
        var place = Vector2.Transform(point, places[part]);
        return FacesLeft ? place with { X = -place.X } : place;
    }

    private void TakePose()
    {
        if (isPosed)
        {
            return;
        }

        isPosed = true;
        Pose.Rest(pose);
        foreach (var track in tracks)
        {
            if (track?.Motion is not null)
            {
                track.Write(scratch);
                Pose.Lay(scratch, pose);
            }
        }

        ragdoll.Write(pose);
        foreach (var i in data.Order)
        {
            var part = data.Parts[i];
            var (sin, cos) = MathF.SinCos(pose[i * Pose.Size] * (MathF.PI / 180));
            float sx = pose[i * Pose.Size + 3], sy = pose[i * Pose.Size + 4];
            var place = new Matrix3x2(sx * cos, sx * sin, -sy * sin, sy * cos, 0, 0);
            place.Translation = part.Pivot + new Vector2(pose[i * Pose.Size + 1], pose[i * Pose.Size + 2]) -
                                Vector2.Transform(part.Pivot, place);
            places[i] = place * (i == 0 ? Matrix3x2.CreateTranslation(-data.Ground) : places[part.Parent]);
        }
    }
}
