using System.Numerics;

namespace Engine;

/// <summary>An object in the scene, with a position, with children that move with it, and with components.</summary>
public class SceneObject : Behaviour
{
    private readonly List<SceneObject> children = [];
    private readonly List<Component> components = [];
    private bool isSwitchedOn = true;

    // Counts changes of the children and components, so that loops over them can start again.
    private int changeCount;

    public SceneObject(string name = "") => Name = name;

    public override SceneObject Object => this;

    public string Name { get; set; }

    /// <summary>The kind of object, by which other code recognises it, such as the ground.</summary>
    public string Tag { get; set; } = "";

    public SceneObject? Parent { get; private set; }

    /// <summary>The scene that contains this object, or null.</summary>
    public Scene? Scene { get; private set; }

    /// <summary>The position in the parent's space.</summary>
    public Vector2 Position { get; set; }

    /// <summary>The rotation in degrees, clockwise on the screen.</summary>
    public float Rotation { get; set; }

    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>
    /// The distance towards the viewer, relative to the parent. Nodes of the interface don't use it.
    /// </summary>
    public float Depth { get; set; }

    /// <summary>The children, in their order. Setting it adds more children behind the existing ones.</summary>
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

    /// <summary>The components, in their order. Setting it adds more components behind the existing ones.</summary>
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

    /// <summary>Whether the object itself is switched on. It only runs while all its ancestors are too.</summary>
    public bool Active
    {
        get => isSwitchedOn;
        set
        {
            if (isSwitchedOn != value && IsAlive)
            {
                isSwitchedOn = value;
                UpdateEnabled();
                Parent?.ChildrenChanged();
            }
        }
    }

    /// <summary>Whether the object is in a scene, and it and all its ancestors are switched on.</summary>
    public bool IsActive => isSwitchedOn && IsAlive && (Parent?.IsActive ?? Scene?.Root == this);

    // Unlike IsActive, this is false as long as the parent is not enabled yet, while a tree is being switched on.
    internal bool ShouldRun => isSwitchedOn && IsAlive &&
        (Parent is null ? Scene?.Root == this : Parent.IsEnabled && Parent.ShouldRun);

    /// <summary>The position in the scene.</summary>
    public Vector2 WorldPosition
    {
        get => Parent is null ? Position : Vector2.Transform(Position, Parent.WorldMatrix);
        set => Position = Parent is not null && Matrix3x2.Invert(Parent.WorldMatrix, out var inverse)
            ? Vector2.Transform(value, inverse)
            : value;
    }

    /// <summary>The sum of the depths of this object and all its ancestors.</summary>
    public float WorldDepth => Depth + (Parent?.WorldDepth ?? 0);

    /// <summary>The position on the ground: along the road (x), and towards the viewer (y).</summary>
    public Vector2 GroundPosition => new(WorldPosition.X, WorldDepth);

    /// <summary>Converts this object's own space to that of its parent.</summary>
    public virtual Matrix3x2 LocalMatrix => Rotation == 0
        ? new Matrix3x2(Scale.X, 0, 0, Scale.Y, Position.X, Position.Y)
        : Matrix3x2.CreateScale(Scale) * Matrix3x2.CreateRotation(Rotation * (MathF.PI / 180)) *
          Matrix3x2.CreateTranslation(Position);

    /// <summary>Converts this object's own space to that of the scene.</summary>
    public Matrix3x2 WorldMatrix => Parent is null ? LocalMatrix : LocalMatrix * Parent.WorldMatrix;

    /// <summary>Starts an animation of this object. Add its steps to the tween that this returns.</summary>
    public Tween Animate() => Game.Scene.Tweens.Start(this);

    /// <summary>Adds a child behind the others, or at an index. If it has another parent, it leaves that one.</summary>
    public T Add<T>(T child, int index = -1)
        where T : SceneObject
    {
        if (!IsAlive || !child.IsAlive)
        {
            throw new InvalidOperationException($"{(IsAlive ? child.Name : Name)} has been destroyed.");
        }

        for (var ancestor = this; ancestor is not null; ancestor = ancestor.Parent)
        {
            if (ancestor == child)
            {
                throw new InvalidOperationException($"{child.Name} cannot be its own descendant.");
            }
        }

        child.BeforeAdded();
        var previousParent = child.Parent;
        previousParent?.RemoveFromChildren(child);
        child.Parent = this;
        children.Insert(index < 0 || index > children.Count ? children.Count : index, child);
        changeCount++;
        child.InheritScene();
        child.UpdateEnabled();
        if (previousParent != this)
        {
            previousParent?.ChildrenChanged();
        }

        ChildrenChanged();
        return child;
    }

    /// <summary>Adds a component, which is created now if the object is enabled.</summary>
    public T Add<T>(T component)
        where T : Component
    {
        if (!IsAlive)
        {
            throw new InvalidOperationException($"{Name} has been destroyed.");
        }

        component.SetOwner(this);
        components.Add(component);
        changeCount++;
        if (IsEnabled)
        {
            component.Create();
            component.UpdateEnabled();
        }

        return component;
    }

    /// <summary>Removes a child without destroying it.</summary>
    public void Remove(SceneObject child)
    {
        if (child.Parent != this || !child.IsAlive)
        {
            return;
        }

        RemoveFromChildren(child);
        child.Parent = null;
        child.InheritScene();
        ChildrenChanged();
    }

    /// <summary>Returns this object or its first component of a type, or null if neither has that type.</summary>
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

    /// <summary>Returns the first object or component of a type, here or below, parents before children.</summary>
    public T? Find<T>(bool includeInactive = true)
        where T : class
    {
        if (!includeInactive && !isSwitchedOn)
        {
            return null;
        }

        if (Get<T>() is { } found)
        {
            return found;
        }

        foreach (var child in children)
        {
            if (child.Find<T>(includeInactive) is { } descendant)
            {
                return descendant;
            }
        }

        return null;
    }

    /// <summary>Returns the first object or component of a type, here or above.</summary>
    public T? FindUp<T>()
        where T : class
    {
        for (var candidate = this; candidate is not null; candidate = candidate.Parent)
        {
            if (candidate.Get<T>() is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>Destroys this object and everything below it, at once.</summary>
    public void Destroy()
    {
        if (!IsAlive)
        {
            return;
        }

        // From here on, nothing can be added to the tree or removed from it, whatever its last callbacks do.
        MarkDestroyed();
        var parent = Parent;
        parent?.RemoveFromChildren(this);
        SwitchOff();
        DestroyAll();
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
    /// Called before the object is added to a parent, after its properties were set. It can add its own children here.
    /// </summary>
    protected virtual void BeforeAdded()
    {
    }

    /// <summary>Called when children were added, removed, or switched on or off.</summary>
    protected virtual void ChildrenChanged()
    {
    }

    internal void RemoveComponent(Component component)
    {
        components.Remove(component);
        changeCount++;
    }

    /// <summary>Makes the object the root of a scene.</summary>
    internal void BecomeRoot(Scene scene)
    {
        Scene = scene;
        UpdateEnabled();
    }

    // Sets the scene of this object and all below it to that of its parent.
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
        for (int i = 0, seen = changeCount; i < children.Count; i++)
        {
            children[i].InheritScene();
            RestartLoopIfChanged(ref i, ref seen);
        }
    }

    private void RemoveFromChildren(SceneObject child)
    {
        children.Remove(child);
        changeCount++;
    }

    // Enables or disables this object and all below it, as their Active and their place in the tree now require.
    // Callbacks may change these again. The nested call of this method then does the work, and the outer one finds
    // nothing to do.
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
        for (int i = 0, seen = changeCount; i < components.Count; i++)
        {
            components[i].Create();
            RestartLoopIfChanged(ref i, ref seen);
        }

        for (int i = 0, seen = changeCount; i < children.Count; i++)
        {
            children[i].CreateAll();
            RestartLoopIfChanged(ref i, ref seen);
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
        for (int i = 0, seen = changeCount; i < components.Count; i++)
        {
            components[i].UpdateEnabled();
            RestartLoopIfChanged(ref i, ref seen);
        }

        for (int i = 0, seen = changeCount; i < children.Count; i++)
        {
            children[i].EnableAll();
            RestartLoopIfChanged(ref i, ref seen);
        }
    }

    private void SwitchOff()
    {
        if (!IsEnabled)
        {
            return;
        }

        Scene!.Coroutines.StopAll(this);
        for (int i = 0, seen = changeCount; i < children.Count && !ShouldRun; i++)
        {
            children[^(i + 1)].SwitchOff();
            RestartLoopIfChanged(ref i, ref seen);
        }

        for (int i = 0, seen = changeCount; i < components.Count && !ShouldRun; i++)
        {
            components[^(i + 1)].Disable();
            RestartLoopIfChanged(ref i, ref seen);
        }

        if (!ShouldRun)
        {
            Disable();
        }
    }

    // Starts a loop over children or components again if they have changed. The calls in these loops do nothing for an
    // object that they have handled already.
    private void RestartLoopIfChanged(ref int index, ref int seenChangeCount)
    {
        if (seenChangeCount != changeCount)
        {
            seenChangeCount = changeCount;
            index = -1;
        }
    }

    private void MarkDestroyed()
    {
        IsAlive = false;
        foreach (var component in components)
        {
            component.MarkDestroyed();
        }

        foreach (var child in children)
        {
            child.MarkDestroyed();
        }
    }

    private void DestroyAll()
    {
        for (var i = children.Count - 1; i >= 0; i--)
        {
            children[i].DestroyAll();
        }

        for (var i = components.Count - 1; i >= 0; i--)
        {
            components[i].FinishDestruction();
        }

        FinishDestruction();
    }
}
