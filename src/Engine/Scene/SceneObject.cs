using System.Numerics;

namespace Engine;

/// <summary>A thing in the scene: a place, children that move with it, and components that give it abilities.</summary>
public class SceneObject : Behaviour
{
    private readonly List<SceneObject> children = [];
    private readonly List<Component> components = [];
    private bool active = true;

    public SceneObject(string name = "") => Name = name;

    public override SceneObject Object => this;

    public string Name { get; set; }

    /// <summary>What kind of thing this is to others, such as the ground to a falling stone.</summary>
    public string Tag { get; set; } = "";

    public SceneObject? Parent { get; private set; }

    /// <summary>The scene this hangs in, or none while it hangs in no scene.</summary>
    public Scene? Scene { get; private set; }

    /// <summary>The place in the parent's space.</summary>
    public Vector2 Position { get; set; }

    /// <summary>The turn in degrees, clockwise as seen on the screen.</summary>
    public float Rotation { get; set; }

    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>The children, in their order. Setting it adds them behind those that are there.</summary>
    public IReadOnlyList<SceneObject> Children
    {
        get => children;
        init
        {
            foreach (var child in value)
            {
                Add(child);
            }
        }
    }

    /// <summary>The components, in their order. Setting it adds them behind those that are there.</summary>
    public IReadOnlyList<Component> Components
    {
        get => components;
        init
        {
            foreach (var component in value)
            {
                Add(component);
            }
        }
    }

    /// <summary>This object's own switch. It only lives while all its ancestors are switched on too.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || !IsAlive)
            {
                return;
            }

            active = value;
            if (Parent is null ? Scene is not null : Parent.IsActive)
            {
                if (value)
                {
                    SwitchOn();
                }
                else
                {
                    SwitchOff();
                }
            }

            Parent?.Changed();
        }
    }

    /// <summary>Whether it lives in a scene with itself and all its ancestors switched on.</summary>
    public bool IsActive => active && IsAlive && (Parent is null ? Scene is not null : Parent.IsActive);

    /// <summary>The place in the scene, through all ancestors.</summary>
    public Vector2 WorldPosition
    {
        get => Parent is null ? Position : Vector2.Transform(Position, Parent.WorldMatrix);
        set => Position = Parent is not null && Matrix3x2.Invert(Parent.WorldMatrix, out var back)
            ? Vector2.Transform(value, back)
            : value;
    }

    /// <summary>From this object's own space to its parent's.</summary>
    public virtual Matrix3x2 LocalMatrix => Rotation == 0
        ? new Matrix3x2(Scale.X, 0, 0, Scale.Y, Position.X, Position.Y)
        : Matrix3x2.CreateScale(Scale) * Matrix3x2.CreateRotation(Rotation * (MathF.PI / 180)) *
          Matrix3x2.CreateTranslation(Position);

    /// <summary>From this object's own space to the scene's.</summary>
    public Matrix3x2 WorldMatrix => Parent is null ? LocalMatrix : LocalMatrix * Parent.WorldMatrix;

    /// <summary>Adds a child behind the others, or at an index; a child of another object moves here.</summary>
    public T Add<T>(T child, int index = -1)
        where T : SceneObject
    {
        if (!IsAlive || !child.IsAlive)
        {
            throw new InvalidOperationException($"{(IsAlive ? child.Name : Name)} has been destroyed.");
        }

        for (var up = this; up is not null; up = up.Parent)
        {
            if (up == child)
            {
                throw new InvalidOperationException($"{child.Name} cannot hang below itself.");
            }
        }

        child.Complete();
        var wasActive = child.IsActive;
        var before = child.Parent;
        before?.children.Remove(child);
        if (wasActive && !IsActive)
        {
            child.SwitchOff();
        }

        child.Parent = this;
        children.Insert(index < 0 || index > children.Count ? children.Count : index, child);
        child.Enter(Scene);
        if (!wasActive && child.IsActive)
        {
            child.SwitchOn();
        }

        if (before != this)
        {
            before?.Changed();
        }

        Changed();
        return child;
    }

    /// <summary>Adds a component; it is created now if the object lives already.</summary>
    public T Add<T>(T component)
        where T : Component
    {
        component.GiveTo(this);
        components.Add(component);
        if (IsActive && WasCreated)
        {
            component.Create();
            if (component.On && IsActive)
            {
                component.Enable(Scene!);
            }
        }

        return component;
    }

    /// <summary>Takes a child out without destroying it.</summary>
    public void Remove(SceneObject child)
    {
        if (child.Parent != this)
        {
            return;
        }

        var wasActive = child.IsActive;
        children.Remove(child);
        child.Parent = null;
        if (wasActive)
        {
            child.SwitchOff();
        }

        child.Enter(null);
        Changed();
    }

    /// <summary>The first component of a kind, or none. An object counts as a component of itself.</summary>
    public T? Get<T>()
        where T : class
    {
        if (this is T self)
        {
            return self;
        }

        foreach (var component in components)
        {
            if (component is T found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>The first of a kind here or below, from the top down.</summary>
    public T? Find<T>(bool includeInactive = true)
        where T : class
    {
        if (!includeInactive && !active)
        {
            return null;
        }

        if (Get<T>() is { } found)
        {
            return found;
        }

        foreach (var child in children)
        {
            if (child.Find<T>(includeInactive) is { } below)
            {
                return below;
            }
        }

        return null;
    }

    /// <summary>The first of a kind here or above.</summary>
    public T? FindUp<T>()
        where T : class
    {
        for (var up = this; up is not null; up = up.Parent)
        {
            if (up.Get<T>() is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>Ends this object and everything below it, at once.</summary>
    public void Destroy()
    {
        if (!IsAlive)
        {
            return;
        }

        if (IsActive)
        {
            SwitchOff();
        }

        var parent = Parent;
        parent?.children.Remove(this);
        EndAll();
        Parent = null;
        Enter(null);
        parent?.Changed();
    }

    public void DestroyChildren()
    {
        while (children.Count > 0)
        {
            children[^1].Destroy();
        }
    }

    /// <summary>Called before it is given to a parent: its values are set, and it may add what it consists of.</summary>
    protected virtual void Complete()
    {
    }

    /// <summary>Called when children came, went, or were switched on or off.</summary>
    protected virtual void Changed()
    {
    }

    internal void Enter(Scene? scene)
    {
        if (Scene == scene)
        {
            return;
        }

        Scene = scene;
        foreach (var child in children)
        {
            child.Enter(scene);
        }
    }

    internal void Forget(Component component) => components.Remove(component);

    // All of a tree are created before any of it is enabled, so that Enabled may rely on the finished tree.
    internal void SwitchOn()
    {
        CreateAll();
        EnableAll();
    }

    private void CreateAll()
    {
        if (!IsActive)
        {
            return;
        }

        Create();
        for (var i = 0; i < components.Count; i++)
        {
            components[i].Create();
        }

        for (var i = 0; i < children.Count; i++)
        {
            children[i].CreateAll();
        }
    }

    private void EnableAll()
    {
        if (!IsActive)
        {
            return;
        }

        Enable(Scene!);
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i].On && IsActive)
            {
                components[i].Enable(Scene!);
            }
        }

        for (var i = 0; i < children.Count; i++)
        {
            children[i].EnableAll();
        }
    }

    private void SwitchOff()
    {
        for (var i = children.Count - 1; i >= 0; i = Math.Min(i, children.Count) - 1)
        {
            children[i].SwitchOff();
        }

        for (var i = components.Count - 1; i >= 0; i = Math.Min(i, components.Count) - 1)
        {
            components[i].Disable();
        }

        Disable();
        Scene?.Routines.StopAll(this);
    }

    private void EndAll()
    {
        for (var i = children.Count - 1; i >= 0; i--)
        {
            children[i].EndAll();
        }

        for (var i = components.Count - 1; i >= 0; i--)
        {
            components[i].End();
        }

        End();
    }
}
