namespace Engine.Tests;

/// <summary>Reports each call that a component gets, such as "name:update", and lets a test react to it.</summary>
internal sealed class CallRecorder(string name, Action<string>? record = null) : Component, IUpdate, ILateUpdate, IPhysicsStep
{
    public Action<CallRecorder, string>? OnCall { get; set; }

    public void PhysicsStep() => Report("step");

    public void Update() => Report("update");

    public void LateUpdate() => Report("late");

    protected override void Created() => Report("created");

    protected override void Enabled() => Report("enabled");

    protected override void Started() => Report("started");

    protected override void Disabled() => Report("disabled");

    protected override void Destroyed() => Report("destroyed");

    private void Report(string call)
    {
        record?.Invoke($"{name}:{call}");
        OnCall?.Invoke(this, call);
    }
}
