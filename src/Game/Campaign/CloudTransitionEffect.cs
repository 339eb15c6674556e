using System.Globalization;

namespace Gameplay.Mode.Campaign;

/// <summary>Two banks of clouds that meet before the battle, and part when what is behind them is ready.</summary>
public sealed class CloudTransitionEffect : WindowArea
{
    /// <summary>After so many seconds nothing can be seen behind them.</summary>
    public const float ClosingTime = 0.4f;

    /// <summary>So many seconds after that they are open again.</summary>
    public const float OpenAfter = ClosedTime + OpeningTime;

    private const float ClosedTime = 0.2f;
    private const float OpeningTime = 0.5f;
    private const float Detail = 0.5f;
    private const string Picture = "clouds";
    private readonly Action<float> show;
    private (Sprite Sprite, float Open)[] banks = [];
    private Tween tween;
    private float closed;
    private int closings;

    public CloudTransitionEffect() => show = share => closed = share;

    public void Close()
    {
        closings++;
        Run(1, ClosingTime, Ease.Out);
    }

    /// <summary>Opens them once something is done, unless they have been closed anew.</summary>
    public async Task Open(Task ready)
    {
        var closing = closings;

        // They stand still for a moment: nobody sees a frame that takes longer, but a finger on a list would feel it.
        if (!Game.Input.IsTouched)
        {
            Game.Device.GiveBackMemory();
        }

        await GameTask.Delay(ClosedTime, Lifetime, realTime: true);
        await ready;
        if (closing == closings && IsAlive)
        {
            Run(0, OpeningTime, Ease.In);
        }
    }

    protected override void Created()
    {
        if (Game.Options.Draws && Game.Pictures.Open(Picture) is { } drawing)
        {
            banks =
            [
                .. from bank in drawing.Root.Elements()
                   where bank.Attribute("data-open") is not null
                   select (Game.Pictures.Cut(drawing, (string)bank.Attribute("data-part")!, [bank]),
                       float.Parse(((string)bank.Attribute("data-open")!).Split(' ')[0], CultureInfo.InvariantCulture)),
            ];

            // Nobody looks at the edges of what passes by, and at its full size it would be larger than a whole land.
            Array.ForEach(banks, static bank => bank.Sprite.MostDetail = Detail);
            Game.Pictures.Prepare(banks.Select(static bank => bank.Sprite)).Forget();
        }
    }

    protected override void Paint(Painter painter)
    {
        if (closed <= 0)
        {
            return;
        }

        var scale = MathF.Max(Extent.X / Canvas.Width, Extent.Y / Canvas.Height);
        foreach (var (sprite, open) in banks)
        {
            painter.Draw(sprite, Matrix3x2.CreateTranslation((open * (1 - closed)) - (Canvas.Width / 2), 0) *
                Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(Extent.X / 2, 0));
        }
    }

    private void Run(float to, float seconds, Ease ease)
    {
        tween.Stop();
        tween = Animate().Run(closed, to, seconds, show, ease);
    }
}
