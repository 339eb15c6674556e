using Character.Message;
using Gameplay.Mode;
using Pool;
using SkiaSharp;

namespace Character.UI;

/// <summary>A number that jumps out of a fighter, rises and is gone. Lucky blows are larger and golden.</summary>
public sealed class TextHpInGame : Visual, IUpdate
{
    private static readonly TextStyle Normal = new() { Size = 40, Heavy = true, Outline = 0.14f };
    private static readonly TextStyle Critical = Normal with
    {
        Size = 54,
        Color = new SKColor(0xFFFFF0A0),
        LowerColor = new SKColor(0xFFFF9A1E),
    };

    private static readonly TextStyle Helper = Normal with { Size = 32 };
    private static readonly TextStyle CriticalHelper = Critical with { Size = 36 };
    private static readonly TextStyle Hero = Normal with { Size = 34, Color = new SKColor(0xFFFFA898) };

    // So far behind a foe the numbers of helpers rise.
    private const float Lane = 138;

    // How far below the upper edge of the window all tells how the battle stands, without and with a clock.
    private const float Ceiling = 246;
    private const float CeilingWithClock = 296;

    // From where it appears to below the health bar.
    private const float BelowBar = 26;

    // So far beside the window a foe can still be seen, and with it its numbers.
    private const float Sight = 90;

    // So much of the canvas is taken on both sides by the buttons beside the battle.
    private const float Buttons = SideButtonColumns.Reach;

    private const float Largest = 2.3f;
    private const float FadeTime = 0.22f;

    // How long a sum stays at least, and how long a number that the next one follows.
    private const float SumTime = 0.4f;
    private const float LeaveTime = 0.08f;

    // How fast it makes room for one that matters more.
    private const float StepSpeed = 1500;

    // What stays free between two.
    private const float Gap = 20;

    private readonly char[] text = new char[32];
    private int length;
    private float age;
    private float end;
    private float aside;
    private bool isCritical;

    public TextHpInGame() => Layer = WorldLayer.Labels;

    public WoundKind Kind { get; private set; }

    /// <summary>What it shows.</summary>
    public BigNumber Value { get; private set; }

    /// <summary>What it covers, with its share of the gap to others, in units of its own.</summary>
    public SKRect Area => SKRect.Create(
        (Place.X / Unit) + FindShift() - (Width / 2), (Place.Y / Unit) - FindRise() - Line, Width, Line);

    /// <summary>How far away from it, in the world, a foe has a number of its own.</summary>
    public float Room => (Width + (Kind == WoundKind.Help ? Lane : 0)) * Unit / Game.World.Camera.UnitSize;

    /// <summary>Whether it can go no further aside, as the window ends there.</summary>
    public bool IsCornered => FindShift() != aside;

    /// <summary>Whether the next one follows in its place.</summary>
    public bool IsLeaving => end - age <= LeaveTime;

    private float LifeTime => isCritical ? 0.8f : 0.6f;

    // What follows so soon is counted in: shots of one attack fly one behind the other.
    private float Moment => Kind switch
    {
        WoundKind.Blow => 0.12f,
        WoundKind.Own => 0.3f,
        _ => 0.45f,
    };

    private TextStyle Style => (Kind, isCritical) switch
    {
        (WoundKind.Own, _) => Hero,
        (WoundKind.Blow, false) => Normal,
        (WoundKind.Blow, true) => Critical,
        (_, false) => Helper,
        (_, true) => CriticalHelper,
    };

    private float Line => Style.Size * Style.LineHeight;

    // Near enough: all digits are equally wide.
    private float HalfWidth => ((length * 0.3f) + Style.Outline) * Style.Size;

    private float Width => (2 * HalfWidth) + Gap;

    // Where on the canvas it has appeared.
    private Vector2 Place => Vector2.Transform(Object.WorldPosition, Game.World.Camera.View);

    // The canvas units that one of its own takes. Where the view is wide, as around a giant, it would be too small to be read.
    private float Unit => Math.Clamp(
        Camera.PlainUnit * Board.Low.Size / Game.World.Camera.UnitSize, 1, Largest) * Game.World.Camera.UnitSize / Camera.PlainUnit;

    /// <summary>Shows what a hit has taken.</summary>
    /// <param name="value">How much.</param>
    /// <param name="isCritical">Whether it was a lucky one.</param>
    /// <param name="kind">Who dealt it, or suffered it.</param>
    /// <param name="facesLeft">Where who was hit looks to.</param>
    public void InitData(BigNumber value, bool isCritical, WoundKind kind, bool facesLeft)
    {
        (Value, this.isCritical, Kind) = (value, isCritical, kind);
        value.TryFormat(text, out length);
        Order = -(int)kind;
        age = 0;
        end = LifeTime;
        aside = Game.Looks.Next(-8, 9);
        if (kind == WoundKind.Help)
        {
            aside += facesLeft ? Lane : -Lane;
        }

        Singleton.Of<WoundNumbers>().Add(this);
    }

    /// <summary>Counts another hit in, if this one has just appeared; else it makes room for the next.</summary>
    public bool TryAdd(in BigNumber more, bool isLucky)
    {
        if (age > Moment)
        {
            end = Math.Min(end, age + LeaveTime);
            return false;
        }

        Value += more;
        Value.TryFormat(text, out length);

        // Golden is only what was lucky as a whole.
        isCritical &= isLucky;
        end = Math.Max(end, age + SumTime);
        return true;
    }

    public void Update()
    {
        age += Clock.Delta;
        aside += Singleton.Of<WoundNumbers>().FindWayOut(this) * StepSpeed * Clock.Delta;
        if (age >= end)
        {
            Leave();
        }
    }

    public override void Draw(Painter painter)
    {
        var scale = isCritical
            ? 1 + (0.5f * (1 - Ease.In.At(Math.Min(1, age / 0.12f))))
            : 0.5f + (0.5f * Ease.Back.At(Math.Min(1, age / 0.09f)));
        var shake = isCritical && age is > 0.12f and < 0.24f ? 5 * MathF.Sin((age - 0.12f) * 80) : 0;
        var seen = Game.Canvas.Visible;
        var outside = Math.Max(seen.Left - Place.X, Place.X - seen.Right);
        painter.Push(Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(FindShift() + shake, -FindRise()) *
            Matrix3x2.CreateScale(Unit / Game.World.Camera.UnitSize));
        painter.PushAlpha(Math.Min(1, (end - age) / FadeTime) * Math.Clamp(1 - (outside / Sight), 0, 1));
        painter.DrawNumber(text.AsSpan(0, length), Style, 0, -Line, TextAlign.Center);
        painter.PopAlpha();
        painter.Pop();
    }

    protected override void Created() => WorldMessenger.Sub<DeSpawnAllCharacter>(Leave).AddTo(this);

    protected override void Disabled() => Singleton.Of<WoundNumbers>().Remove(this);

    private void Leave() => SingleBehaviour.Of<PoolService>().DeSpawn(Object);

    // How far beside its place it is whole in the window, and above a giant clear of the buttons.
    private float FindShift()
    {
        var seen = Game.Canvas.Visible;
        if (Place.X is > Buttons and < Canvas.Width - Buttons && Place.Y < seen.Top + SideButtonColumns.End)
        {
            seen = seen with { Left = Buttons, Right = Canvas.Width - Buttons };
        }

        var (left, right) = (((seen.Left - Place.X) / Unit) + HalfWidth, ((seen.Right - Place.X) / Unit) - HalfWidth);
        return Math.Clamp(aside, left, Math.Max(left, right));
    }

    // Where it cannot rise above the health bar, it stays below.
    private float FindRise()
    {
        var ceiling = ManagerModeBase.Instance is { Countdown.IsRunning: true } ? CeilingWithClock : Ceiling;
        var room = ((Place.Y - ceiling - Game.Canvas.Visible.Top) / Unit) - Line;
        return Math.Min(room, room < 0 ? -BelowBar - Line : Ease.Out.At(Math.Min(1, age / LifeTime)) * (isCritical ? 96 : 74));
    }
}
