using System.Numerics;

namespace Engine;

/// <summary>A thing in the scene: a place, children that move with it, and components that give it abilities.</summary>
public class SceneObject : Behaviour
{
    private readonly List<SceneObject> children = [];
    private readonly List<Component> components = [];
    private bool active = true;
    private int changes;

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

    /// <summary>
    /// How far towards the viewer it stands, with all that hangs below it. Nodes of the interface don't use it.
    /// </summary>
    public float Depth { get; set; }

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
            if (active != value && IsAlive)
            {
                active = value;
                UpdateEnabled();
                Parent?.ChildrenChanged();
            }
        }
    }

    /// <summary>Whether it lives in a scene with itself and all its ancestors switched on.</summary>
    public bool IsActive => active && IsAlive && (Parent?.IsActive ?? Scene?.Root == this);

    // While a tree is being switched on, an object waits for its parent.
    internal bool ShouldRun => active && IsAlive &&
        (Parent is null ? Scene?.Root == this : Parent.IsEnabled && Parent.ShouldRun);

    /// <summary>The place in the scene, through all ancestors.</summary>
    public Vector2 WorldPosition
    {
        get => Parent is null ? Position : Vector2.Transform(Position, Parent.WorldMatrix);
        set => Position = Parent is not null && Matrix3x2.Invert(Parent.WorldMatrix, out var back)
            ? Vector2.Transform(value, back)
            : value;
    }

    /// <summary>The depth in the scene, through all ancestors.</summary>
    public float WorldDepth => Depth + (Parent?.WorldDepth ?? 0);

    /// <summary>The position on the ground: along the road, and toward the viewer.</summary>
    public Vector2 GroundPosition => new(WorldPosition.X, WorldDepth);

    /// <summary>From this object's own space to its parent's.</summary>
    public virtual Matrix3x2 LocalMatrix => Rotation == 0
        ? new Matrix3x2(Scale.X, 0, 0, Scale.Y, Position.X, Position.Y)
        : Matrix3x2.CreateScale(Scale) * Matrix3x2.CreateRotation(Rotation * (MathF.PI / 180)) *
          Matrix3x2.CreateTranslation(Position);

    /// <summary>From this object's own space to the scene's.</summary>
    public Matrix3x2 WorldMatrix => Parent is null ? LocalMatrix : LocalMatrix * Parent.WorldMatrix;

    /// <summary>Begins an animation of this object. Add its steps to the tween that this returns.</summary>
    public Tween Animate() => Game.Scene.Tweens.Start(this);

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

        child.BeforeAdded();
        var before = child.Parent;
        before?.Unlink(child);
        child.Parent = this;
        children.Insert(index < 0 || index > children.Count ? children.Count : index, child);
        changes++;
        child.InheritScene();
        child.UpdateEnabled();
        if (before != this)
        {
            before?.ChildrenChanged();
        }

        ChildrenChanged();
        return child;
    }

    /// <summary>Adds a component; it is created now if the object lives already.</summary>
    public T Add<T>(T component)
        where T : Component
    {
        if (!IsAlive)
        {
            throw new InvalidOperationException($"{Name} has been destroyed.");
        }

        component.GiveTo(this);
        components.Add(component);
        changes++;
        if (IsEnabled)
        {
            component.Create();
            component.UpdateEnabled();
        }

        return component;
    }

    /// <summary>Takes a child out without destroying it.</summary>
    public void Remove(SceneObject child)
    {
        if (child.Parent != this || !child.IsAlive)
        {
            return;
        }

        Unlink(child);
        child.Parent = null;
        child.InheritScene();
        ChildrenChanged();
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

        // From here on nothing can be added to the tree or taken from it, whatever its last calls do.
        Die();
        var parent = Parent;
        parent?.Unlink(this);
        SwitchOff();
        EndAll();
        Parent = null;
        InheritScene();
        parent?.ChildrenChanged();
    }

    public void DestroyChildren()
    {
        while (IsAlive && children.Count > 0)
        {
            children[^1].Destroy();
        }
    }

    /// <summary>
    /// Called before it is added to a parent, when its properties are set. It can add its own children here.
    /// </summary>
    protected virtual void BeforeAdded()
    {
    }

    /// <summary>Called when children came, went, or were switched on or off.</summary>
    protected virtual void ChildrenChanged()
    {
    }

    internal void Forget(Component component)
    {
        components.Remove(component);
        changes++;
    }

    /// <summary>Hangs it in a scene as its root.</summary>
    internal void BecomeRoot(Scene scene)
    {
        Scene = scene;
        UpdateEnabled();
    }

    // Takes over the scene of its parent, with all below it.
    private void InheritScene()
    {
        if (Scene == Parent?.Scene)
        {
            return;
        }

        if (Parent?.Scene is null)
        {
            SwitchOff();
        }

        Scene = Parent?.Scene;
        for (int i = 0, seen = changes; i < children.Count; i++)
        {
            children[i].InheritScene();
            RestartIfChanged(ref i, ref seen);
        }
    }

    private void Unlink(SceneObject child)
    {
        children.Remove(child);
        changes++;
    }

    // Brings this object, and all below it, to what the switches and the tree now say. Any call on the way may change
    // both again: then the inner call settles it, and the outer one finds nothing left to do.
    private void UpdateEnabled()
    {
        if (ShouldRun)
        {
            CreateAll();
            EnableAll();
        }
        else
        {
            SwitchOff();
        }
    }

    private void CreateAll()
    {
        if (!IsActive)
        {
            return;
        }

        Create();
        for (int i = 0, seen = changes; i < components.Count; i++)
        {
            components[i].Create();
            RestartIfChanged(ref i, ref seen);
        }

        for (int i = 0, seen = changes; i < children.Count; i++)
        {
            children[i].CreateAll();
            RestartIfChanged(ref i, ref seen);
        }
    }

    private void EnableAll()
    {
        if (!WasCreated)
        {
            CreateAll();
        }

        if (!ShouldRun)
        {
            return;
        }

        Enable(Scene!);
        for (int i = 0, seen = changes; i < components.Count; i++)
        {
            components[i].UpdateEnabled();
            RestartIfChanged(ref i, ref seen);
        }

        for (int i = 0, seen = changes; i < children.Count; i++)
        {
            children[i].EnableAll();
            RestartIfChanged(ref i, ref seen);
        }
    }

    private void SwitchOff()
    {
        if (!IsEnabled)
        {
            return;
        }

        Scene!.Coroutines.StopAll(this);
        for (int i = 0, seen = changes; i < children.Count && !ShouldRun; i++)
        {
            children[^(i + 1)].SwitchOff();
            RestartIfChanged(ref i, ref seen);
        }

        for (int i = 0, seen = changes; i < components.Count && !ShouldRun; i++)
        {
            components[^(i + 1)].Disable();
            RestartIfChanged(ref i, ref seen);
        }

        if (!ShouldRun)
        {
            Disable();
        }
    }

    // Begins a loop over children or components again if they have changed. Repeated calls do nothing.
    private void RestartIfChanged(ref int index, ref int seen)
    {
        if (seen != changes)
        {
            seen = changes;
            index = -1;
        }
    }

    private void Die()
    {
        IsAlive = false;
        foreach (var component in components)
        {
            component.Die();
        }

        foreach (var child in children)
        {
            child.Die();
        }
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
