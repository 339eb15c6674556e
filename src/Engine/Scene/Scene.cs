namespace Engine;

/// <summary>All living objects of a game, and the order in which a frame calls them.</summary>
public sealed class Scene
{
    private readonly Clock clock;
    private readonly List<(Behaviour Who, long Life)> arrived = [];
    private readonly List<(Behaviour Who, long Life)> starting = [];
    private readonly LoopList<IUpdate> updates = new(static target => target.Update());
    private readonly LoopList<ILateUpdate> lateUpdates = new(static target => target.LateUpdate());
    private readonly LoopList<IPhysicsStep> steps = new(static target => target.PhysicsStep());
    private long lives;

    internal Scene(Clock clock, World world)
    {
        this.clock = clock;
        World = world;
        Coroutines = new Coroutines(clock);
        Tweens = new Tweens(clock);
        Physics = new Physics();
        Root = new SceneObject("Root");
        Root.BecomeRoot(this);
        Root.Add(new SceneObject("Camera") { Components = [world.Camera] });
    }

    /// <summary>The one object without a parent; everything else hangs below it.</summary>
    public SceneObject Root { get; }

    /// <summary>The visuals of the scene, and the camera.</summary>
    public World World { get; }

    /// <summary>Bodies, contacts and gravity.</summary>
    public Physics Physics { get; }

    internal Coroutines Coroutines { get; }

    internal Tweens Tweens { get; }

    /// <summary>
    /// Starts the behaviours that were switched on in the last frame, then runs all physics steps that are due.
    /// </summary>
    internal void StartAndStep()
    {
        // What is switched on while these start waits for the next frame.
        starting.AddRange(arrived);
        arrived.Clear();
        foreach (var (who, life) in starting)
        {
            if (who.ActivationId == life)
            {
                who.Start();
                updates.Add(who, life);
                lateUpdates.Add(who, life);
                steps.Add(who, life);
            }
        }

        starting.Clear();
        var count = 0;
        for (; clock.NextStep(); count++)
        {
            World.BeforeStep();
            Physics.NoteStarts();
            steps.Run();
            Physics.Step();
            Coroutines.Run(WaitKind.Step);
        }

        if (count > 0)
        {
            World.AfterSteps();
        }
    }

    internal void Update()
    {
        updates.Run();
        Tweens.Run();
        Coroutines.Run(WaitKind.Frame);
        World.Camera.Update();
        lateUpdates.Run();
        Coroutines.Run(WaitKind.FrameEnd);
    }

    /// <summary>
    /// Registers a behaviour that was switched on, to be started in the next frame. Returns its new ActivationId.
    /// </summary>
    internal long Register(Behaviour newcomer)
    {
        arrived.Add((newcomer, ++lives));
        if (newcomer is Visual visual)
        {
            World.Add(visual, lives);
        }

        return lives;
    }
}
