using Character.Message;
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

    private static readonly TextStyle Helper = Normal with { Size = 27 };
    private static readonly TextStyle Hero = Normal with { Size = 34, Color = new SKColor(0xFFFFA898) };

    // So far beside each other they rise.
    private const float Lane = 92;

    // How far below the upper edge of the window all tells how the battle stands.
    private const float Ceiling = 284;

    private const float Largest = 1.5f;

    private readonly char[] text = new char[32];
    private int length;
    private BigNumber value;
    private float age;
    private float aside;
    private float above;
    private bool isCritical;
    private TextStyle style = Normal;

    public TextHpInGame() => Layer = WorldLayer.Labels;

    private float LifeTime => isCritical ? 0.8f : 0.6f;

    /// <summary>Shows what a hit has taken.</summary>
    /// <param name="value">How much.</param>
    /// <param name="isCritical">Whether it was a lucky one.</param>
    /// <param name="isLarge">Whether players should see it at once.</param>
    /// <param name="target">Who was hit.</param>
    public void InitData(BigNumber value, bool isCritical, bool isLarge, CharacterBridge target)
    {
        this.value = value;
        value.TryFormat(text, out length);
        this.isCritical = isCritical;
        style = isCritical ? Critical : !isLarge ? Helper : target.CharacterType == CharacterType.Player ? Hero : Normal;
        Order = isLarge ? 1 : 0;
        var (lane, row) = target.Numbers.Take(this, isLarge, Clock.Time);
        aside = (lane * Lane) + Game.Looks.Next(-8, 9);
        above = row * style.Size;
        age = 0;
    }

    /// <summary>Counts another hit in.</summary>
    public void Add(in BigNumber more)
    {
        value += more;
        value.TryFormat(text, out length);
    }

    public void Update()
    {
        age += Clock.Delta;
        if (age >= LifeTime)
        {
            Leave();
        }
    }

    public override void Draw(Painter painter)
    {
        var share = age / LifeTime;
        var scale = isCritical
            ? 1 + (0.5f * (1 - Ease.In.At(Math.Min(1, age / 0.12f))))
            : 0.5f + (0.5f * Ease.Back.At(Math.Min(1, age / 0.09f)));
        var rise = Ease.Out.At(share) * (isCritical ? 96 : 74);
        var shake = isCritical && age is > 0.12f and < 0.24f ? 5 * MathF.Sin((age - 0.12f) * 80) : 0;
        var height = Math.Min(rise + above, FindRoom());
        painter.Push(Matrix3x2.CreateScale(scale) *
            Matrix3x2.CreateTranslation((aside * Ease.Out.At(Math.Min(1, share * 3))) + shake, -height) *
            Matrix3x2.CreateScale(FindSize() / Camera.PlainUnit));
        painter.PushAlpha(Math.Min(1, (1 - share) * LifeTime / 0.22f));
        painter.DrawNumber(text.AsSpan(0, length), style, 0, -style.Size * style.LineHeight, TextAlign.Center);
        painter.PopAlpha();
        painter.Pop();
    }

    protected override void Created() => WorldMessenger.Sub<DeSpawnAllCharacter>(Leave).AddTo(this);

    private void Leave() => SingleBehaviour.Of<PoolService>().DeSpawn(Object);

    // Where the view is wide, as around a giant, it would be too small to be read.
    private float FindSize() =>
        Math.Clamp(Camera.PlainUnit * Board.Low.Size / Game.World.Camera.UnitSize, 1, Largest);

    // How far it can rise before it reaches the ceiling.
    private float FindRoom()
    {
        var view = Game.World.Camera.View;
        var place = (Object.WorldPosition.Y * view.M22) + view.M32;
        return ((place - Ceiling - Game.Canvas.Visible.Top) * Camera.PlainUnit / view.M22 / FindSize()) - (style.Size * style.LineHeight);
    }
}
