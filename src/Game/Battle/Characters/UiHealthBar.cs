using SkiaSharp;

namespace Character.UI;

/// <summary>The health bar above a fighter's head. Lost health stays white for a moment.</summary>
/// <param name="color">The colour of the remaining health.</param>
/// <param name="alwaysShow">Whether the bar is also shown at full health.</param>
public sealed class UiHealthBar(SKColor color, bool alwaysShow) : Visual, IUpdate
{
    private const float Width = 116;
    private const float Height = 11;
    private const float OutlineWidth = 4;
    private const float DistanceAboveHead = 14;
    private const float ShrinkTime = 0.5f;
    private static readonly SKColor LostHealthColor = SKColors.White;

    private CharacterBridge character = null!;
    private float health = 1;
    private float fakeHealth = 1;
    private float shrinkSpeed;

    public void Update()
    {
        var newHealth = character.CharacterStatsBridge.GetCurrentHealthPercent();
        if (newHealth < health)
        {
            shrinkSpeed = (fakeHealth - newHealth) / ShrinkTime;
        }

        health = newHealth;
        fakeHealth = MathF.Max(newHealth, fakeHealth - (shrinkSpeed * Clock.Delta));
    }

    public override void Draw(Painter painter)
    {
        var isAppearing = character.CharacterStateController.CurrentState.CharacterStateType == CharacterStateType.Appear;
        if (health <= 0 || isAppearing || (health >= 1 && !alwaysShow))
        {
            return;
        }

        painter.Push(Matrix3x2.CreateScale(1 / Camera.DefaultUnitSize));
        var top = (-character.CharacterSpineBridge.Height * Camera.DefaultUnitSize) - DistanceAboveHead - Height;
        var bar = SKRect.Create(-Width / 2, top, Width, Height);
        painter.Fill(SKRect.Inflate(bar, OutlineWidth, OutlineWidth), Palette.Ink, (Height / 2) + OutlineWidth);
        DrawShare(painter, bar, fakeHealth, LostHealthColor);
        DrawShare(painter, bar, health, color);
        painter.Pop();
    }

    protected override void Created()
    {
        Layer = WorldLayer.Labels;
        character = Object.Get<CharacterBridge>()!;
    }

    protected override void Enabled() => (health, fakeHealth) = (1, 1);

    private static void DrawShare(Painter painter, SKRect bar, float share, SKColor color) => painter.Fill(
        bar with { Right = bar.Left + MathF.Max(bar.Width * share, Height) }, color, Height / 2);
}
