using System.Numerics;

namespace Engine;

/// <summary>Passes the player's input on to nodes: touches, drags, the wheel, keys, text and the back key.</summary>
internal sealed class InputRouter(UIRoot root)
{
    private readonly List<Touch> touches = [];
    private readonly Stack<Touch> spare = [];
    private readonly PointerTracker pointer = new(root);
    private Node? hovered;
    private bool isMouse;
    private double entered = double.NegativeInfinity;

    private enum Phase { Down, Drag, Moved, Up, Lost }

    public void Route(Input input)
    {
        for (var i = 0; i < input.Events.Count; i++)
        {
            var happened = input.Events[i];
            switch (happened.Kind)
            {
                case InputKind.Down:
                    Begin(happened);
                    break;
                case InputKind.Move:
                    Move(happened);
                    break;
                case InputKind.Up or InputKind.Cancel:
                    End(happened);
                    break;
                case InputKind.Wheel:
                    Turn(happened);
                    break;
                default:
                    Type(happened);
                    break;
            }
        }

        CancelLostTouches();
        pointer.Update();
        RetryPendingPresses();
        Hover();
        if (input.HasBack)
        {
            GoBack(input);
        }
    }

    private static void Notify(Node? node, Touch touch, Phase phase)
    {
        // A node that was switched off still has to be told that it has lost the finger.
        if (node is null || (!node.IsActive && phase != Phase.Lost))
        {
            return;
        }

        try
        {
            switch (phase)
            {
                case Phase.Down:
                    node.TouchDown(touch);
                    break;
                case Phase.Drag:
                    node.DragBegan(touch);
                    break;
                case Phase.Moved:
                    node.TouchMoved(touch);
                    break;
                case Phase.Up:
                    node.TouchUp(touch);
                    break;
                default:
                    node.TouchLost(touch);
                    break;
            }
        }
        catch (Exception error)
        {
            Log.Error($"{node.GetType().Name} failed when it was touched", error);
        }
    }

    /// <summary>Returns the innermost node, from a touched one outwards, that is not inside a locked one.</summary>
    private static Node? Free(Node? touched)
    {
        var free = touched;
        for (var up = touched; up is not null; up = up.Parent as Node)
        {
            if (!up.Interactable)
            {
                free = up.Parent as Node;
            }
        }

        return free;
    }

    private void Begin(in InputEvent happened)
    {
        End(happened with { Kind = InputKind.Cancel });
        Point(happened);
        pointer.Update();
        var touched = pointer.Node;
        if (root.Focus is { } focus && touched != focus)
        {
            root.Focus = null;
        }

        var free = Free(touched);
        var touch = spare.Count > 0 ? spare.Pop() : new Touch();
        touch.Id = happened.Pointer;
        touch.Start = touch.Position = touch.PreviousPosition = happened.Position;
        touch.IsDrag = false;
        touch.DragCandidate = free;
        touch.PendingTarget = free == touched ? touched : null;
        touch.Target = null;
        touches.Add(touch);

        // A touch stops a view that still moves after a fling. It is not meant for a button in it.
        for (var up = free; up is not null; up = up.Outer)
        {
            if (up is Scroll { IsFlinging: true })
            {
                touch.IsDrag = true;
                touch.Target = up;
                Notify(up, touch, Phase.Drag);
                return;
            }
        }

        Press(touch);
    }

    // A node that has only just appeared under a finger does not get the tap, which was meant for what was there
    // before. It is pressed only if the finger stays.
    private void Press(Touch touch)
    {
        if (touch is { PendingTarget: { } node, IsDrag: false }
            && node == pointer.Node && Free(node) == node && pointer.IsMeant(touch.Start))
        {
            touch.PendingTarget = null;
            touch.Target = node;
            pointer.Press(node);
            Notify(node, touch, Phase.Down);
        }
    }

    private void Point(in InputEvent happened)
    {
        pointer.Move(happened.Position);
        isMouse = happened.Pointer == 0;
    }

    private void Move(in InputEvent happened)
    {
        Point(happened);
        if (Find(happened.Pointer) is not { } touch)
        {
            return;
        }

        touch.Position = happened.Position;
        if (!touch.IsDrag && Vector2.Distance(touch.Position, touch.Start) > Touch.DragThreshold)
        {
            touch.IsDrag = true;
            for (var up = touch.DragCandidate; up is not null; up = up.Outer)
            {
                if (up.IsActive && up.TakesDrag(touch))
                {
                    if (up != touch.Target)
                    {
                        var before = touch.Target;
                        touch.Target = up;
                        Notify(before, touch, Phase.Lost);
                    }

                    pointer.Scroll(up);
                    Notify(up, touch, Phase.Drag);
                    break;
                }
            }
        }

        Notify(touch.Target, touch, Phase.Moved);
        touch.PreviousPosition = touch.Position;
    }

    private void End(in InputEvent happened)
    {
        if (Find(happened.Pointer) is not { } touch)
        {
            return;
        }

        if (happened.Kind == InputKind.Up)
        {
            if (happened.Position != touch.Position)
            {
                Move(happened);
            }

            touches.Remove(touch);
            pointer.Update();
            Notify(touch.Target, touch, touch.Target is { IsActive: true } ? Phase.Up : Phase.Lost);
        }
        else
        {
            touches.Remove(touch);
            Notify(touch.Target, touch, Phase.Lost);
        }

        touch.Target = touch.DragCandidate = touch.PendingTarget = null;
        spare.Push(touch);
    }

    private void Turn(in InputEvent happened)
    {
        for (var up = Free(root.FindTouched(happened.Position)); up is not null; up = up.Outer)
        {
            if (up.WheelTurned(happened.Wheel))
            {
                pointer.Scroll(up);
                break;
            }
        }
    }

    private void Type(in InputEvent happened)
    {
        if (happened.Key == Key.Tab)
        {
            root.MoveFocus(happened.Modifiers.HasFlag(KeyModifiers.Shift) ? -1 : 1);
        }
        else if (root.Focus is { IsActive: true } focus)
        {
            try
            {
                focus.Typed(happened);
            }
            catch (Exception error)
            {
                Log.Error($"{focus.GetType().Name} failed when it was typed into", error);
            }
        }
        else if (happened.Key == Key.Enter)
        {
            Enter();
        }

        entered = happened.Key == Key.Enter ? Game.Current.Clock.RealTime : entered;
    }

    // A second press within the time of a double click is ignored: the player can't have read yet what the first one
    // opened.
    private void Enter()
    {
        root.UpdateLayout();
        if (Game.Current.Clock.RealTime - entered >= Touch.DoubleClick &&
            FindUppermost(root, static node => node is Button { TakesEnter: true }) is Button button &&
            root.FindTouched(button.Center) == button && Free(button) == button)
        {
            try
            {
                button.Click();
            }
            catch (Exception error)
            {
                Log.Error($"{button.GetType().Name} failed when Enter pressed it", error);
            }
        }
    }

    // Takes the focus and the touches from nodes that were switched off or locked meanwhile. Such a finger must be
    // lifted first before it can press anything else.
    private void CancelLostTouches()
    {
        if (root.Focus is { } focus && (!focus.IsActive || Free(focus) != focus))
        {
            root.Focus = null;
        }

        foreach (var touch in touches)
        {
            if (touch.Target is { } holder && (!holder.IsActive || Free(holder) != holder))
            {
                touch.Target = touch.DragCandidate = null;
                Notify(holder, touch, Phase.Lost);
            }
        }
    }

    private void RetryPendingPresses()
    {
        foreach (var touch in touches)
        {
            Press(touch);
        }
    }

    private void Hover()
    {
        // Only the mouse hovers: a finger points at nothing once it is lifted.
        var now = touches.Count > 0 ? hovered : isMouse ? pointer.Node : null;
        if (now != hovered)
        {
            if (hovered is not null)
            {
                hovered.IsHovered = false;
            }

            hovered = now;
            if (now is not null)
            {
                now.IsHovered = true;
            }
        }
    }

    private void GoBack(Input input)
    {
        root.Focus = null;
        if (FindUppermost(root, static node => node.BackPressed is not null) is { } node)
        {
            input.ConsumeBack();
            if (Free(node) == node)
            {
                try
                {
                    node.BackPressed!();
                }
                catch (Exception error)
                {
                    Log.Error($"{node.GetType().Name} failed on the way back", error);
                }
            }
        }
    }

    private static Node? FindUppermost(Node node, Predicate<Node> isWanted)
    {
        if (!node.Active || !node.Visible)
        {
            return null;
        }

        var drawn = node.ChildrenInDrawOrder;
        for (var i = drawn.Count - 1; i >= 0; i--)
        {
            if (FindUppermost(drawn[i], isWanted) is { } found)
            {
                return found;
            }
        }

        return isWanted(node) ? node : null;
    }

    private Touch? Find(int id)
    {
        foreach (var touch in touches)
        {
            if (touch.Id == id)
            {
                return touch;
            }
        }

        return null;
    }
}
