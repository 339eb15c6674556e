using System.Numerics;

namespace Engine.Tests;

/// <summary>A game that shows some nodes, and simulated input for it. Each frame lasts 1/60 s.</summary>
internal sealed class SimulatedPlayer : TestHost
{
    public SimulatedPlayer(params Node[] nodes)
        : base(draws: true)
    {
        foreach (var node in nodes)
        {
            Game.Interface.Add(node);
        }

        WaitFrames();
    }

    public Input Input => Game.Input;

    public void WaitFrames(int frames = 1) => RunFrames(frames);

    public void WaitSeconds(double seconds) => WaitFrames((int)Math.Ceiling(seconds * 60));

    public void Down(float x, float y, int finger = 1) => SendAndWait(() => Input.Down(new Vector2(x, y), finger));

    public void Move(float x, float y, int finger = 1) => SendAndWait(() => Input.Move(new Vector2(x, y), finger));

    public void Up(float x, float y, int finger = 1) => SendAndWait(() => Input.Up(new Vector2(x, y), finger));

    public void Click(float x, float y, int finger = 1)
    {
        Down(x, y, finger);
        Up(x, y, finger);
    }

    /// <summary>Drags a finger at a constant speed, and keeps it down at the end.</summary>
    public void Drag(Vector2 from, Vector2 to, int frames = 12, int finger = 1)
    {
        Down(from.X, from.Y, finger);
        for (var i = 1; i <= frames; i++)
        {
            var position = Vector2.Lerp(from, to, i / (float)frames);
            Move(position.X, position.Y, finger);
        }
    }

    private void SendAndWait(Action input)
    {
        input();
        WaitFrames();
    }
}
