using Character.Message;
using Gameplay.Mode;
using Pool;
using SkiaSharp;

namespace Character.UI;

/// <summary>A damage number that rises from a fighter and fades. Critical hits are larger and golden.</summary>
public sealed class TextHpInGame : Visual, IUpdate
{
    private static readonly TextStyle NormalStyle = new() { Size = 40, Heavy = true, Outline = 0.14f };
    private static readonly TextStyle CriticalStyle = NormalStyle with
    {
        Size = 54,
        Color = new SKColor(0xFFFFF0A0),
        LowerColor = new SKColor(0xFFFF9A1E),
    };

    private static readonly TextStyle PetOrSkillStyle = NormalStyle with { Size = 32 };
    private static readonly TextStyle CriticalPetOrSkillStyle = CriticalStyle with { Size = 36 };
    private static readonly TextStyle TakenByHeroStyle = NormalStyle with { Size = 34, Color = new SKColor(0xFFFFA898) };

    // Distance behind an enemy at which the numbers of pets and skills rise.
    private const float PetOrSkillOffset = 138;

    // Height of the battle's status display at the upper edge of the window, without and with a timer. Numbers stay
    // below it.
    private const float StatusHeight = 246;
    private const float StatusHeightWithTimer = 296;

    // Distance from the point at which a number appears to the space just below the health bar.
    private const float DistanceBelowBar = 26;

    // Distance outside of the window at which the number of an enemy is no longer visible. Up to there, it fades.
    private const float FadeDistance = 90;

    // Width that the button columns on each side take from the canvas.
    private const float ButtonColumnWidth = SideButtonColumns.SideWidth;

    private const float MaxScale = 2.3f;
    private const float FadeTime = 0.22f;

    // Minimum seconds that a number stays after a hit was added to it, and maximum seconds that it stays once another
    // number replaces it.
    private const float MinTimeAfterMerge = 0.4f;
    private const float MaxTimeAfterReplacement = 0.08f;

    // Speed at which a number moves aside for a more important one.
    private const float AvoidSpeed = 1500;

    // Space between two numbers.
    private const float NumberGap = 20;

    private readonly char[] text = new char[32];
    private int textLength;
    private float age;
    private float endAge;
    private float offsetX;
    private bool isCritical;

    public TextHpInGame() => Layer = WorldLayer.Labels;

    public DamageNumberKind Kind { get; private set; }

    /// <summary>The damage that is shown.</summary>
    public BigNumber Value { get; private set; }

    /// <summary>The rectangle that the number and the gap around it cover, in canvas units before scaling.</summary>
    public SKRect Area => SKRect.Create(
        (Origin.X / ScaleOnCanvas) + GetOffsetX() - (Width / 2), (Origin.Y / ScaleOnCanvas) - GetRise() - TextHeight, Width, TextHeight);

    /// <summary>Hits up to this distance away are added to the number, in units of the world.</summary>
    public float MergeDistance =>
        (Width + (Kind == DamageNumberKind.PetOrSkill ? PetOrSkillOffset : 0)) * ScaleOnCanvas / Game.World.Camera.UnitSize;

    /// <summary>Whether the edge of the window or the side buttons keep the number from moving further aside.</summary>
    public bool IsBlockedByEdge => GetOffsetX() != offsetX;

    /// <summary>Whether the number is about to disappear.</summary>
    public bool IsLeaving => endAge - age <= MaxTimeAfterReplacement;

    private float LifeTime => isCritical ? 0.8f : 0.6f;

    // Hits that follow within this time are added to the number. The projectiles of one attack land one after the
    // other.
    private float MergeTime => Kind switch
    {
        DamageNumberKind.HeroAttack => 0.12f,
        DamageNumberKind.TakenByHero => 0.3f,
        _ => 0.45f,
    };

    private TextStyle Style => (Kind, isCritical) switch
    {
        (DamageNumberKind.TakenByHero, _) => TakenByHeroStyle,
        (DamageNumberKind.HeroAttack, false) => NormalStyle,
        (DamageNumberKind.HeroAttack, true) => CriticalStyle,
        (_, false) => PetOrSkillStyle,
        (_, true) => CriticalPetOrSkillStyle,
    };

    private float TextHeight => Style.Size * Style.LineHeight;

    // Estimated from the number of characters, as all digits have the same width.
    private float HalfWidth => ((textLength * 0.3f) + Style.Outline) * Style.Size;

    private float Width => (2 * HalfWidth) + NumberGap;

    // The point on the canvas at which the number appeared.
    private Vector2 Origin => Vector2.Transform(Object.WorldPosition, Game.World.Camera.View);

    // The scale of the number on the canvas. Where the camera shows a wide view, as with large bosses, numbers shrink less
    // than the fighters, as they would be too small to read.
    private float ScaleOnCanvas =>
        Math.Clamp(Camera.DefaultUnitSize * Board.DefaultFraming.Magnification / Game.World.Camera.UnitSize, 1, MaxScale)
        * Game.World.Camera.UnitSize / Camera.DefaultUnitSize;

    /// <summary>Shows the damage of a hit.</summary>
    /// <param name="value">The damage.</param>
    /// <param name="isCritical">Whether the hit was critical.</param>
    /// <param name="kind">The kind of damage, which sets the style.</param>
    /// <param name="facesLeft">Whether the fighter that was hit looks to the left.</param>
    public void InitData(BigNumber value, bool isCritical, DamageNumberKind kind, bool facesLeft)
    {
        (Value, this.isCritical, Kind) = (value, isCritical, kind);
        value.TryFormat(text, out textLength);
        Order = -(int)kind;
        age = 0;
        endAge = LifeTime;
        offsetX = Game.VisualRandom.Next(-8, 9);
        if (kind == DamageNumberKind.PetOrSkill)
        {
            offsetX += facesLeft ? PetOrSkillOffset : -PetOrSkillOffset;
        }

        Singleton.Of<DamageNumbers>().Add(this);
    }

    /// <summary>
    /// Adds another hit if this number has just appeared. Otherwise this number soon disappears, to make room for the
    /// next.
    /// </summary>
    public bool TryAdd(in BigNumber damage, bool isCriticalHit)
    {
        if (age > MergeTime)
        {
            endAge = Math.Min(endAge, age + MaxTimeAfterReplacement);
            return false;
        }

        Value += damage;
        Value.TryFormat(text, out textLength);

        // A sum is only golden if all of its hits were critical.
        isCritical &= isCriticalHit;
        endAge = Math.Max(endAge, age + MinTimeAfterMerge);
        return true;
    }

    public void Update()
    {
        age += Clock.Delta;
        offsetX += Singleton.Of<DamageNumbers>().GetAvoidDirection(this) * AvoidSpeed * Clock.Delta;
        if (age >= endAge)
        {
            DeSpawn();
        }
    }

    public override void Draw(Painter painter)
    {
        var scale = isCritical
            ? 1 + (0.5f * (1 - Ease.In.At(Math.Min(1, age / 0.12f))))
            : 0.5f + (0.5f * Ease.Back.At(Math.Min(1, age / 0.09f)));
        var shakeOffset = isCritical && age is > 0.12f and < 0.24f ? 5 * MathF.Sin((age - 0.12f) * 80) : 0;
        var visibleArea = Game.Canvas.VisibleArea;
        var distanceOutside = Math.Max(visibleArea.Left - Origin.X, Origin.X - visibleArea.Right);
        painter.Push(Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(GetOffsetX() + shakeOffset, -GetRise()) *
            Matrix3x2.CreateScale(ScaleOnCanvas / Game.World.Camera.UnitSize));
        painter.PushAlpha(Math.Min(1, (endAge - age) / FadeTime) * Math.Clamp(1 - (distanceOutside / FadeDistance), 0, 1));
        painter.DrawNumber(text.AsSpan(0, textLength), Style, 0, -TextHeight, TextAlign.Center);
        painter.PopAlpha();
        painter.Pop();
    }

    protected override void Created() => WorldMessenger.Sub<DeSpawnAllCharacter>(DeSpawn).AddTo(this);

    protected override void Disabled() => Singleton.Of<DamageNumbers>().Remove(this);

    private void DeSpawn() => SingleBehaviour.Of<PoolService>().DeSpawn(Object);

    // Returns the horizontal offset at which the whole number is inside the window, and covers no side button.
    private float GetOffsetX()
    {
        var visibleArea = Game.Canvas.VisibleArea;
        if (Origin.X is > ButtonColumnWidth and < Canvas.Width - ButtonColumnWidth &&
            Origin.Y < visibleArea.Top + SideButtonColumns.BottomY)
        {
            visibleArea = visibleArea with { Left = ButtonColumnWidth, Right = Canvas.Width - ButtonColumnWidth };
        }

        var minOffset = ((visibleArea.Left - Origin.X) / ScaleOnCanvas) + HalfWidth;
        var maxOffset = ((visibleArea.Right - Origin.X) / ScaleOnCanvas) - HalfWidth;
        return Math.Clamp(offsetX, minOffset, Math.Max(minOffset, maxOffset));
    }

    // Returns how far the number rises. Without room above the health bar, the number stays below it.
    private float GetRise()
    {
        var statusHeight = ManagerModeBase.Instance is { Countdown.IsRunning: true } ? StatusHeightWithTimer : StatusHeight;
        var maxRise = ((Origin.Y - statusHeight - Game.Canvas.VisibleArea.Top) / ScaleOnCanvas) - TextHeight;
        return Math.Min(
            maxRise,
            maxRise < 0 ? -DistanceBelowBar - TextHeight : Ease.Out.At(Math.Min(1, age / LifeTime)) * (isCritical ? 96 : 74));
    }
}
