using System.Diagnostics;

namespace Workbench;

/// <summary>Measures how much faster than real time a scene with 40 colliding objects runs without drawing.</summary>
internal static class SceneMeasure
{
    private const int RunnerCount = 40;
    private const int RoadLength = 14;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("workbench");
        try
        {
            using var host = new HeadlessHost(
                new GameOptions { DataFolder = folder.FullName, ContentFolder = ContentFolder.Find() }, AddRunners);
            host.RunSeconds(600);
            var start = Stopwatch.GetTimestamp();
            host.RunSeconds(1800);
            Console.WriteLine($"  {1800 / Stopwatch.GetElapsedTime(start).TotalSeconds:0} times as fast as real time");
        }
        finally
        {
            folder.Delete(true);
        }
    }

    private static void AddRunners(Game game)
    {
        for (var i = 0; i < RunnerCount; i++)
        {
            game.Scene.Root.Add(new SceneObject
            {
                Position = new Vector2(i % RoadLength, 0),
                Components =
                [
                    new Runner(1 + (i % 4)),
                    new BoxCollider { Size = new Vector2(1, 2), Layer = 1u << (i % 2), Mask = 2u >> (i % 2) },
                ],
            });
        }
    }

    private sealed class Runner(float speed) : Component, IPhysicsStep
    {
        public void PhysicsStep()
        {
            if (Object.Position.X is < 0 or > RoadLength)
            {
                speed = MathF.CopySign(speed, (RoadLength / 2f) - Object.Position.X);
            }

            Object.Position += new Vector2(speed * Clock.Delta, 0);
        }
    }
}
