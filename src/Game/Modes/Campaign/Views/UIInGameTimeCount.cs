/*
 * Copies the countdown of the present mode into a bar and a label at each update, and keeps no
 * time of its own.
 */
using Engine;
using Gameplay.Mode;
using SkiaSharp;

namespace UI;

/// <summary>Shows the time that the mode gives for a fight. The mode counts it.</summary>
public sealed class UIInGameTimeCount : Column, IUpdate
{
    private static readonly TextStyle Seconds = TextStyle.Row with { Size = 30, Outline = 0.14f, Color = new SKColor(0xFFFFD35A) };

    private readonly ProgressBar timeFill = new(BarLook.Gold) { Height = 24, Anchor = Anchor.FillAcross };
    private readonly NumberLabel seconds = new(Seconds);

    public UIInGameTimeCount()
    {
        Width = 500;
        Align = Anchor.Middle;
        Children = [timeFill, seconds];
    }

    public void Update()
    {
        // Without a mode or a countdown the last values stay on show. A total above 0 also keeps
        // the division below valid.
        if (ManagerModeBase.Instance is not { Countdown: { Total: > 0 } countdown })
        {
            return;
        }

        timeFill.Value = countdown.Left / countdown.Total;
        Span<char> text = stackalloc char[16];
        // Rounded up, so 4.2 seconds left reads "5 s" and 0 appears only at the very end. The
        // buffer on the stack spares a string per update.
        text.TryWrite($"{MathF.Ceiling(countdown.Left):0} s", out var length);
        seconds.Set(text[..length]);
    }
}
