namespace Engine.Tests;

/// <summary>Records its callbacks, and lets a test react to them.</summary>
internal sealed class Witness(string name, Action<string>? tell = null) : Component, IUpdate, ILateUpdate, IPhysicsStep
{
    public Action<Witness, string>? React { get; set; }

    public void PhysicsStep() => Say("step");

    public void Update() => Say("update");

    public void LateUpdate() => Say("late");

    protected override void Created() => Say("created");

    protected override void Enabled() => Say("enabled");

    protected override void Started() => Say("started");

    protected override void Disabled() => Say("disabled");

    protected override void Destroyed() => Say("destroyed");

    private void Say(string what)
    {
        tell?.Invoke($"{name}:{what}");
        React?.Invoke(this, what);
    }
}
