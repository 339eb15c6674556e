using System.Numerics;

namespace Engine;

/// <summary>
/// Runs a game without a window, as fast as possible. Every frame lasts 1/60 s of game time, so that the same input
/// gives the same result.
/// </summary>
/// <remarks>
/// The date and time advance with the frames. They start at the time that <see cref="GameOptions.Now"/> returns.
/// </remarks>
public class HeadlessHost : IDisposable
{
    private DateTime startDate;

    public HeadlessHost(GameOptions options, GameProgram program)
        : this(options, program, draws: false)
    {
    }

    private protected HeadlessHost(GameOptions options, GameProgram program, bool draws)
    {
        startDate = options.Now();
        Game = new Game(options with { Now = () => Now, Draws = draws });
        try
        {
            program(Game);
        }
        catch
        {
            Game.Dispose();
            throw;
        }
    }

    public Game Game { get; }

    /// <summary>The simulated date and time. Setting it does not stop it: it advances from the new value.</summary>
    public DateTime Now
    {
        get => startDate + PlayedTime;
        set => startDate = value - PlayedTime;
    }

    private TimeSpan PlayedTime => TimeSpan.FromSeconds(Game?.Clock.RealTime ?? 0);

    /// <summary>Runs a number of frames, fewer if the game asks to quit.</summary>
    public void RunFrames(int count = 1)
    {
        for (; count > 0 && !Game.WantsToQuit; count--)
        {
            Game.RunFrame(Game.FixedFrameSeconds);
        }
    }

    /// <summary>Runs the game for a number of seconds.</summary>
    public void RunSeconds(double seconds) => RunFrames((int)Math.Ceiling((seconds / Game.FixedFrameSeconds) - 1e-6));

    /// <summary>Runs frames until a condition holds. Returns false if it does not within the given seconds.</summary>
    public bool RunUntil(Func<bool> condition, double seconds = 60)
    {
        var endTime = Game.Clock.RealTime + seconds;
        while (!condition())
        {
            if (Game.Clock.RealTime >= endTime || Game.WantsToQuit)
            {
                return false;
            }

            RunFrames();
        }

        return true;
    }

    /// <summary>Advances the date and time without running frames, as on a machine that sleeps.</summary>
    public void Sleep(TimeSpan time) => Now += time;

    /// <summary>Simulates a short click on a point of the canvas.</summary>
    public void Click(Vector2 position)
    {
        Game.Input.Down(position);
        RunFrames(4);
        Game.Input.Up(position);
        RunFrames();
    }

    /// <summary>Simulates dragging from one point of the canvas to another.</summary>
    public void Drag(Vector2 from, Vector2 to, double seconds = 0.3)
    {
        Game.Input.Down(from);
        var frames = Math.Max(1, (int)(seconds / Game.FixedFrameSeconds));
        for (var i = 1; i <= frames; i++)
        {
            RunFrames();
            Game.Input.Move(Vector2.Lerp(from, to, i / (float)frames));
        }

        RunFrames();
        Game.Input.Up(to);
        RunFrames();
    }

    public void Dispose()
    {
        Close();
        GC.SuppressFinalize(this);
    }

    protected virtual void Close() => Game.Dispose();
}
