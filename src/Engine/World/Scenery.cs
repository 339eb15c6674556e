using SkiaSharp;

namespace Engine;

/// <summary>The endless landscape behind the road, in layers with parallax.</summary>
/// <remarks>content/art/README.md describes the attributes of its drawings.</remarks>
public sealed class Scenery : Visual
{
    private ParallaxLayers? previousLayers;
    private ParallaxLayers? currentLayers;
    private double fadeStart;
    private float fadeSeconds;

    public Scenery()
    {
        Layer = WorldLayer.Backdrop;
        DrawRadius = float.PositiveInfinity;
    }

    /// <summary>The key of the drawing that it shows, or will show when its pictures are ready.</summary>
    public string Key { get; private set; } = "";

    /// <summary>The visible layers, from back to front.</summary>
    public IReadOnlyList<SceneryLayer> Layers => currentLayers?.Layers ?? [];

    internal override bool DrawsInCanvasSpace => true;

    /// <summary>Shows a drawing such as backgrounds/bg11, at once or fading in over the previous one.</summary>
    /// <param name="key">The key of the drawing.</param>
    /// <param name="ramps">Colour ramps to swap, such as "leaf>gold".</param>
    /// <param name="seconds">The length of the fade in real time. It begins when the new pictures are ready.</param>
    public void Show(string key, string ramps = "", float seconds = 0)
    {
        Key = key;
        var layers = Game.Options.Draws && Game.Pictures.Open(key) is { } drawing
            ? new ParallaxLayers(Game.Pictures, drawing, ramps)
            : null;
        if (seconds > 0 && currentLayers is not null && layers is not null)
        {
            ChangeWhenReady(layers, key, seconds).Forget();
        }
        else
        {
            (previousLayers, currentLayers) = (null, layers);
        }
    }

    /// <summary>Bakes the pictures of the scenery. Ends when all are ready.</summary>
    public Task Preload() => Game.Pictures.Preload(currentLayers?.Sprites ?? [], Game.World.Camera.Magnification);

    public override void Draw(Painter painter)
    {
        var camera = Game.World.Camera;
        var canvasArea = Game.Canvas.VisibleArea;
        var fadeShare = previousLayers is null ? 1 : (float)((Clock.RealTime - fadeStart) / fadeSeconds);
        if (fadeShare >= 1)
        {
            previousLayers = null;
            currentLayers?.Draw(painter, camera, canvasArea);
            return;
        }

        previousLayers!.Draw(painter, camera, canvasArea);
        painter.PushGroup(canvasArea, fadeShare);
        currentLayers?.Draw(painter, camera, canvasArea);
        painter.PopGroup();
    }

    /// <summary>Draws the landscape once more in a part of the canvas, with the ground on another line.</summary>
    public void DrawInArea(Painter painter, float groundY, float magnification, SKRect canvasArea)
    {
        painter.PushClip(canvasArea);
        currentLayers?.Draw(painter, new DepthParallaxBackground(Camera.DefaultSize, Game.World.Camera.X), Canvas.Width / 2, groundY,
            magnification, canvasArea);
        painter.PopClip();
    }

    private async Task ChangeWhenReady(ParallaxLayers layers, string key, float seconds)
    {
        await Game.Pictures.Preload(layers.Sprites, Game.World.Camera.Magnification);
        if (Key == key)
        {
            (previousLayers, currentLayers) = (currentLayers, layers);
            (fadeStart, fadeSeconds) = (Clock.RealTime, seconds);
        }
    }
}
