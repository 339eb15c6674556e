using Engine;

namespace Game.Tests.Core;

/// <summary>A game with the true content and nothing in its scene.</summary>
internal sealed class CoreGame : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("core").FullName;

    public CoreGame() => Game = new Engine.Game(new GameOptions
    {
        DataFolder = folder,
        ContentFolder = ContentFolder.Find(),
        Draws = false,
    });

    public Engine.Game Game { get; }

    public SceneObject Root => Game.Scene.Root;

    public void Seconds(double seconds)
    {
        for (var left = (int)Math.Round(seconds / 0.05); left > 0; left--)
        {
            Game.Frame(0.05);
        }
    }

    public void Dispose()
    {
        Game.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
