namespace Engine;

/// <summary>One ability of a scene object.</summary>
public abstract class Component : Behaviour
{
    private SceneObject? owner;
    private bool on = true;

    public override SceneObject Object =>
        owner ?? throw new InvalidOperationException($"{GetType().Name} has not been given to an object yet.");

    /// <summary>Switches this component alone off and on; its object and its coroutines stay as they are.</summary>
    public bool On
    {
        get => on;
        set
        {
            if (on != value)
            {
                on = value;
                UpdateEnabled();
            }
        }
    }

    private bool ShouldRun => on && IsAlive && owner is { IsEnabled: true, ShouldRun: true };

    /// <summary>Takes this component off its object for good.</summary>
    public void Remove()
    {
        if (!IsAlive)
        {
            return;
        }

        IsAlive = false;
        owner?.Scene?.Coroutines.Stop(this);
        Disable();
        owner?.Forget(this);
        End();
    }

    /// <summary>Switches it on or off, as its own switch and its object now say.</summary>
    internal void UpdateEnabled()
    {
        if (ShouldRun)
        {
            Create();
        }

        if (ShouldRun)
        {
            Enable(Object.Scene!);
        }
        else
        {
            Disable();
        }
    }

    internal void Die() => IsAlive = false;

    internal void GiveTo(SceneObject newOwner)
    {
        if (owner is not null)
        {
            throw new InvalidOperationException($"{GetType().Name} belongs to {owner.Name} already.");
        }

        owner = newOwner;
    }
}
