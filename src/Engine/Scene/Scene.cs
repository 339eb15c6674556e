namespace Engine;

/// <summary>All living objects of a game, and the order in which a frame calls them.</summary>
public sealed class Scene
{
    private readonly Clock clock;
    private readonly List<Behaviour> arrived = [];
    private readonly List<Behaviour> starting = [];
    private readonly LoopList<IUpdate> updates = new(static target => target.Update());
    private readonly LoopList<ILateUpdate> lateUpdates = new(static target => target.LateUpdate());
    private readonly LoopList<IPhysicsStep> steps = new(static target => target.PhysicsStep());
    private double gathered;

    public Scene(Clock clock)
    {
        this.clock = clock;
        Routines = new Routines(clock);
        Physics = new Physics();
        Root = new SceneObject("Root");
        Root.Enter(this);
        Root.SwitchOn();
    }

    /// <summary>The one object without a parent; everything else hangs below it.</summary>
    public SceneObject Root { get; }

    /// <summary>Bodies, contacts and gravity.</summary>
    public Physics Physics { get; }

    internal Routines Routines { get; }

    /// <summary>Newcomers start, then physics steps with their contacts, as many as the scaled time holds.</summary>
    internal void StartAndStep()
    {
        // Whoever arrives while these start waits for the next frame.
        starting.AddRange(arrived);
        arrived.Clear();
        foreach (var newcomer in starting)
        {
            if (newcomer.IsEnabled)
            {
                newcomer.Start();
                Join(newcomer);
            }
        }

        starting.Clear();

        var frame = clock.Delta;
        gathered += frame;
        clock.Delta = Clock.Step;
        while (gathered >= Clock.Step - 1e-6)
        {
            gathered -= Clock.Step;
            steps.Run();
            Physics.Step(Clock.Step);
            Routines.Run(WaitKind.Step);
        }

        clock.Delta = frame;
    }

    internal void Update()
    {
        updates.Run();
        Routines.Run(WaitKind.Frame);
        lateUpdates.Run();
        Routines.Run(WaitKind.FrameEnd);
    }

    internal void Welcome(Behaviour newcomer) => arrived.Add(newcomer);

    private void Join(Behaviour newcomer)
    {
        if (newcomer is IUpdate update)
        {
            updates.Add(newcomer, update);
        }

        if (newcomer is ILateUpdate lateUpdate)
        {
            lateUpdates.Add(newcomer, lateUpdate);
        }

        if (newcomer is IPhysicsStep step)
        {
            steps.Add(newcomer, step);
        }
    }
}
