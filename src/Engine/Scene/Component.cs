namespace Engine;

/// <summary>The base of components, which add behaviour to a scene object.</summary>
public abstract class Component : Behaviour
{
    private SceneObject? owner;
    private bool isOn = true;

    public override SceneObject Object =>
        owner ?? throw new InvalidOperationException($"{GetType().Name} has not been given to an object yet.");

    /// <summary>Whether this component is switched on. This does not affect its object or its coroutines.</summary>
    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn != value)
            {
                isOn = value;
                UpdateEnabled();
            }
        }
    }

    private bool ShouldRun => isOn && IsAlive && owner is { IsEnabled: true, ShouldRun: true };

    /// <summary>Removes this component from its object, and destroys it.</summary>
    public void Remove()
    {
        if (!IsAlive)
        {
            return;
        }

        IsAlive = false;
        owner?.Scene?.Coroutines.Stop(this);
        Disable();
        owner?.RemoveComponent(this);
        FinishDestruction();
    }

    /// <summary>Enables or disables the component, as <see cref="IsOn"/> and its object now require.</summary>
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

    internal void MarkDestroyed() => IsAlive = false;

    internal void SetOwner(SceneObject newOwner)
    {
        if (owner is not null)
        {
            throw new InvalidOperationException($"{GetType().Name} belongs to {owner.Name} already.");
        }

        owner = newOwner;
    }
}
