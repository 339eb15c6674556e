using SkiaSharp;

namespace Engine;

/// <summary>The endless land behind the road, in layers with parallax.</summary>
/// <remarks>
/// The layers are the groups of the drawing with data-parallax, from 0 (the sky) to 1 (the ground). They repeat to both
/// sides. In the sky the first shape is the air, and elements with data-once, such as the sun, don't repeat. The
/// data-beyond of a layer is the colour in which it goes on where the drawing ends: the ground below, a roof and the
/// sky above. Its data-current, in units a second, is how fast it can drift, as water does.
/// </remarks>
public sealed class Scenery : Visual
{
    private ParallaxLayers? past;
    private ParallaxLayers? present;
    private double changed;
    private float changing;

    public Scenery()
    {
        Layer = WorldLayer.Backdrop;
        DrawRadius = float.PositiveInfinity;
    }

    /// <summary>The drawing that it shows, or is about to show.</summary>
    public string Key { get; private set; } = "";

    /// <summary>The layers that it shows, from back to front.</summary>
    public IReadOnlyList<SceneryLayer> Layers => present?.Layers ?? [];

    internal override bool IsOnCanvas => true;

    /// <summary>Shows a drawing such as backgrounds/bg11, at once or fading over the one before.</summary>
    /// <param name="key">The key of the drawing.</param>
    /// <param name="ramps">Colour ramps to swap, such as "leaf>gold".</param>
    /// <param name="seconds">How long it fades, in real time. It begins when the new pictures are ready.</param>
    public void Show(string key, string ramps = "", float seconds = 0)
    {
        Key = key;
        var next = Game.Options.Draws && Game.Pictures.Open(key) is { } drawing
            ? new ParallaxLayers(Game.Pictures, drawing, ramps)
            : null;
        if (seconds > 0 && present is not null && next is not null)
        {
            Change(next, key, seconds).Forget();
        }
        else
        {
            (past, present) = (null, next);
        }
    }

    /// <summary>Ends when all of its pictures are ready to be seen.</summary>
    public Task Prepare() => Game.Pictures.Prepare(present?.Sprites ?? [], Game.World.Camera.Magnification);

    public override void Draw(Painter painter)
    {
        var camera = Game.World.Camera;
        var seen = Game.Canvas.Visible;
        var share = past is null ? 1 : (float)((Clock.RealTime - changed) / changing);
        if (share >= 1)
        {
            past = null;
            present?.Draw(painter, camera, seen);
            return;
        }

        past!.Draw(painter, camera, seen);
        painter.PushGroup(seen, share);
        present?.Draw(painter, camera, seen);
        painter.PopGroup();
    }

    /// <summary>Draws the same land once more in a part of the canvas, with the ground on another line.</summary>
    public void DrawAgain(Painter painter, float ground, float magnification, SKRect seen)
    {
        painter.PushClip(seen);
        present?.Draw(painter, new DepthParallaxBackground(Camera.DefaultSize, Game.World.Camera.X), Canvas.Width / 2, ground,
            magnification, seen);
        painter.PopClip();
    }

    private async Task Change(ParallaxLayers next, string key, float seconds)
    {
        await Game.Pictures.Prepare(next.Sprites, Game.World.Camera.Magnification);
        if (Key == key)
        {
            (past, present) = (present, next);
            (changed, changing) = (Clock.RealTime, seconds);
        }
    }
}
