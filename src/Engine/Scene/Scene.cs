namespace Engine;

/// <summary>The tree of all objects of a game, which also calls them in each frame.</summary>
/// <remarks>
/// The order of a frame: newly enabled behaviours are started; then, for each physics step that is due,
/// <see cref="IPhysicsStep"/> and the physics; then <see cref="IUpdate"/>, animations, coroutines, the camera and
/// <see cref="ILateUpdate"/>.
/// </remarks>
public sealed class Scene
{
    private readonly Clock clock;

    // The behaviours that were switched on since the last frame, and those that are being started, with their
    // ActivationId.
    private readonly List<(Behaviour Behaviour, long ActivationId)> enabledBehaviours = [];
    private readonly List<(Behaviour Behaviour, long ActivationId)> startingBehaviours = [];
    private readonly CallList<IUpdate> updates = new(static target => target.Update());
    private readonly CallList<ILateUpdate> lateUpdates = new(static target => target.LateUpdate());
    private readonly CallList<IPhysicsStep> physicsSteps = new(static target => target.PhysicsStep());
    private long lastActivationId;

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

    /// <summary>The root of the tree. All other objects are below it.</summary>
    public SceneObject Root { get; }

    /// <summary>The visuals of the scene, and the camera.</summary>
    public World World { get; }

    /// <summary>Finds objects that touch, and notifies them.</summary>
    public Physics Physics { get; }

    internal Coroutines Coroutines { get; }

    internal Tweens Tweens { get; }

    /// <summary>
    /// Starts the behaviours that were switched on in the last frame, then runs all physics steps that are due.
    /// </summary>
    internal void StartAndRunPhysics()
    {
        // Behaviours that are switched on while these start are started in the next frame.
        startingBehaviours.AddRange(enabledBehaviours);
        enabledBehaviours.Clear();
        foreach (var (behaviour, activationId) in startingBehaviours)
        {
            if (behaviour.ActivationId == activationId)
            {
                behaviour.Start();
                updates.Add(behaviour, activationId);
                lateUpdates.Add(behaviour, activationId);
                physicsSteps.Add(behaviour, activationId);
            }
        }

        startingBehaviours.Clear();
        var stepCount = 0;
        for (; clock.MoveToNextStep(); stepCount++)
        {
            World.BeforeStep();
            Physics.StoreNewPositions();
            physicsSteps.Run();
            Physics.Step();
            Coroutines.Run(WaitKind.Step);
        }

        if (stepCount > 0)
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
    internal long Register(Behaviour behaviour)
    {
        enabledBehaviours.Add((behaviour, ++lastActivationId));
        if (behaviour is Visual visual)
        {
            World.Add(visual, lastActivationId);
        }

        return lastActivationId;
    }
}
