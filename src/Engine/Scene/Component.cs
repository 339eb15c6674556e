namespace Engine;

/// <summary>One ability of a scene object.</summary>
public abstract class Component : Behaviour
{
    private SceneObject? owner;
    private bool on = true;

    public override SceneObject Object =>
        owner ?? throw new InvalidOperationException($"{GetType().Name} has not been given to an object yet.");

    /// <summary>Switches this component alone off and on; its object stays as it is.</summary>
    public bool On
    {
        get => on;
        set
        {
            if (on == value)
            {
                return;
            }

            on = value;
            if (owner is { IsActive: true, Scene: { } scene } && WasCreated)
            {
                if (value)
                {
                    Enable(scene);
                }
                else
                {
                    Disable();
                }
            }
        }
    }

    /// <summary>Takes this component off its object for good.</summary>
    public void Remove()
    {
        if (IsAlive)
        {
            Disable();
            owner?.Forget(this);
            End();
        }
    }

    internal void GiveTo(SceneObject newOwner)
    {
        if (owner is not null)
        {
            throw new InvalidOperationException($"{GetType().Name} belongs to {owner.Name} already.");
        }

        owner = newOwner;
    }
}
