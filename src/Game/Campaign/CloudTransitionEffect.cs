using System.Globalization;

namespace Gameplay.Mode.Campaign;

/// <summary>The transition between two scenes: clouds cover the battle until the new scene is ready.</summary>
public sealed class CloudTransitionEffect : WindowArea
{
    /// <summary>The seconds until the clouds cover everything.</summary>
    public const float ClosingTime = 0.4f;

    /// <summary>The seconds from closed clouds until they are open again.</summary>
    public const float ReopeningTime = ClosedTime + OpeningTime;

    private const float ClosedTime = 0.2f;
    private const float OpeningTime = 0.5f;
    private const float RenderScale = 0.5f;
    private const string CloudsDrawing = "clouds";
    private readonly Action<float> setClosedShare;
    private (Sprite Sprite, float OpenOffset)[] cloudBanks = [];
    private Tween tween;
    private float closedShare;
    private int closeCount;

    public CloudTransitionEffect() => setClosedShare = share => closedShare = share;

    public void Close()
    {
        closeCount++;
        MoveClouds(1, ClosingTime, Ease.Out);
    }

    /// <summary>Opens the clouds once a task has completed, unless they were closed again meanwhile.</summary>
    public async Task Open(Task sceneReady)
    {
        var closeNumber = closeCount;

        // Returning memory to the system may take longer than a frame. The clouds stand still now, so that the player
        // doesn't notice it, except while scrolling a list.
        if (!Game.Input.IsTouched)
        {
            Game.Device.GiveBackMemory();
        }

        await GameTask.Delay(ClosedTime, Lifetime, realTime: true);
        await sceneReady;
        if (closeNumber == closeCount && IsAlive)
        {
            MoveClouds(0, OpeningTime, Ease.In);
        }
    }

    protected override void Created()
    {
        if (Game.Options.Draws && Game.Pictures.Open(CloudsDrawing) is { } drawing)
        {
            cloudBanks =
            [
                .. from bank in drawing.Root.Elements()
                   where bank.Attribute("data-open") is not null
                   select (Game.Pictures.GetPart(drawing, (string)bank.Attribute("data-part")!, [bank]),
                       float.Parse(((string)bank.Attribute("data-open")!).Split(' ')[0], CultureInfo.InvariantCulture)),
            ];

            // Half the resolution is enough for soft clouds that move. In full size they would need more memory than the
            // whole scenery of a map.
            Array.ForEach(cloudBanks, static bank => bank.Sprite.LargestBakedScale = RenderScale);
            Game.Pictures.Preload(cloudBanks.Select(static bank => bank.Sprite)).Forget();
        }
    }

    protected override void Paint(Painter painter)
    {
        if (closedShare <= 0)
        {
            return;
        }

        var scale = MathF.Max(Extent.X / Canvas.Width, Extent.Y / Canvas.Height);
        foreach (var (sprite, openOffset) in cloudBanks)
        {
            painter.Draw(sprite, Matrix3x2.CreateTranslation((openOffset * (1 - closedShare)) - (Canvas.Width / 2), 0) *
                Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(Extent.X / 2, 0));
        }
    }

    private void MoveClouds(float targetClosedShare, float seconds, Ease ease)
    {
        tween.Stop();
        tween = Animate().Run(closedShare, targetClosedShare, seconds, setClosedShare, ease);
    }
}
