using SkiaSharp;

namespace Workbench;

/// <summary>Draws the states of a view side by side. A new game is started for each of them.</summary>
/// <param name="key">The key of the view or widget.</param>
/// <param name="setup">The language and progress of the player.</param>
/// <param name="window">The size of the window in pixels.</param>
public sealed class ViewPicture(string key, PlayerSetup setup, SKSizeI window)
{
    private const int CaptionHeight = 36;

    /// <param name="file">The path of the PNG file.</param>
    /// <param name="state">The only state to draw, or null for all.</param>
    /// <param name="frames">The frames to wait before drawing, or 0 for the time that the state sets.</param>
    public void Save(string file, string? state, int frames)
    {
        var names = RunInGame(_ => Views.States(key).Select(static sample => sample.Name).ToArray());
        if (state is not null)
        {
            names = names.Contains(state) ? [state] : throw new UsageException(
                $"{key} has no state called {state}. Its states are: {string.Join(", ", names)}.");
        }

        var captionHeight = names.Length > 1 ? CaptionHeight : 0;
        using var surface = SKSurface.Create(new SKImageInfo(window.Width * names.Length, window.Height + captionHeight));
        surface.Canvas.Clear(SKColors.Black);
        using var font = new SKFont(SKTypeface.Default, CaptionHeight * 0.7f);
        using var textPaint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        for (var i = 0; i < names.Length; i++)
        {
            using var picture = RunInGame(host => Draw(host, names[i], frames));
            surface.Canvas.DrawImage(picture, i * window.Width, captionHeight, SKSamplingOptions.Default);
            if (captionHeight > 0)
            {
                surface.Canvas.DrawText(names[i], (i * window.Width) + 8, captionHeight * 0.75f, SKTextAlign.Left, font, textPaint);
            }
        }

        surface.Save(file);
    }

    private SKImage Draw(PictureHost host, string stateName, int frames)
    {
        var state = Views.States(key).First(sample => sample.Name == stateName);
        Views.Show(key, state);
        host.RunFrames(frames > 0 ? frames : (int)(state.Seconds / Game.FixedFrameSeconds));
        return host.Draw();
    }

    private T RunInGame<T>(Func<PictureHost, T> action)
    {
        var folder = Directory.CreateTempSubdirectory("workbench");
        try
        {
            var startTask = Task.CompletedTask;
            using var host = new PictureHost(
                new GameOptions { DataFolder = folder.FullName, ContentFolder = ContentFolder.Find(), Seed = 1 },
                _ => startTask = Views.StartGame(setup), window.Width, window.Height);
            host.WaitFor(() => startTask.IsCompleted);
            startTask.GetAwaiter().GetResult();
            return action(host);
        }
        finally
        {
            folder.Delete(true);
        }
    }
}
