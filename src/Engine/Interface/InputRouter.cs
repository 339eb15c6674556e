using System.Numerics;

namespace Engine;

/// <summary>Passes the player's input on to nodes: touches, drags, the wheel, keys, text and the back key.</summary>
/// <remarks>
/// <list type="number">
/// <item>A touch begins: the uppermost node there gets <see cref="Node.TouchDown"/> and all further events. If that
/// node has only just appeared there, it gets the call later (<see cref="PointerTracker"/>).</item>
/// <item>The touch has moved by <see cref="Touch.DragThreshold"/>: the node and its ancestors are asked in turn whether
/// they take the drag. The first that does gets <see cref="Node.DragBegan"/> and all further events, and the node
/// before gets <see cref="Node.TouchLost"/>.</item>
/// <item>The finger is lifted: the node gets <see cref="Node.TouchUp"/>.</item>
/// </list>
/// </remarks>
internal sealed class InputRouter(UIRoot root)
{
    private readonly List<Touch> touches = [];
    private readonly Stack<Touch> unusedTouches = [];
    private readonly PointerTracker pointerTracker = new(root);
    private Node? hoveredNode;
    private bool isMousePointer;
    private double lastEnterTime = double.NegativeInfinity;

    private enum TouchPhase { Down, Drag, Moved, Up, Lost }

    public void Route(Input input)
    {
        for (var i = 0; i < input.Events.Count; i++)
        {
            var inputEvent = input.Events[i];
            switch (inputEvent.Kind)
            {
                case InputKind.Down:
                    BeginTouch(inputEvent);
                    break;
                case InputKind.Move:
                    MoveTouch(inputEvent);
                    break;
                case InputKind.Up or InputKind.Cancel:
                    EndTouch(inputEvent);
                    break;
                case InputKind.Wheel:
                    TurnWheel(inputEvent);
                    break;
                default:
                    HandleKey(inputEvent);
                    break;
            }
        }

        CancelLostTouches();
        pointerTracker.Update();
        RetryPendingPresses();
        UpdateHovered();
        if (input.IsBackPending)
        {
            GoBack(input);
        }
    }

    private static void Notify(Node? node, Touch touch, TouchPhase phase)
    {
        // A node that was switched off still has to be told that it has lost the touch.
        if (node is null || (!node.IsActive && phase != TouchPhase.Lost))
        {
            return;
        }

        try
        {
            switch (phase)
            {
                case TouchPhase.Down:
                    node.TouchDown(touch);
                    break;
                case TouchPhase.Drag:
                    node.DragBegan(touch);
                    break;
                case TouchPhase.Moved:
                    node.TouchMoved(touch);
                    break;
                case TouchPhase.Up:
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

    /// <summary>Returns a touched node, or if it does not react to input, its innermost ancestor that does.</summary>
    private static Node? FindInteractable(Node? touchedNode)
    {
        var interactableNode = touchedNode;
        for (var ancestor = touchedNode; ancestor is not null; ancestor = ancestor.Parent as Node)
        {
            if (!ancestor.Interactable)
            {
                interactableNode = ancestor.Parent as Node;
            }
        }

        return interactableNode;
    }

    private void BeginTouch(in InputEvent input)
    {
        EndTouch(input with { Kind = InputKind.Cancel });
        MovePointer(input);
        pointerTracker.Update();
        var touchedNode = pointerTracker.Node;
        if (root.Focus is { } focus && touchedNode != focus)
        {
            root.Focus = null;
        }

        var interactableNode = FindInteractable(touchedNode);
        var touch = unusedTouches.Count > 0 ? unusedTouches.Pop() : new Touch();
        touch.Id = input.Pointer;
        touch.Start = touch.Position = touch.PreviousPosition = input.Position;
        touch.StartTime = Game.Current.Clock.RealTime;
        touch.IsDrag = false;
        touch.DragCandidate = interactableNode;
        touch.PendingTarget = interactableNode == touchedNode ? touchedNode : null;
        touch.Target = null;
        touches.Add(touch);

        // A touch stops a scroll view that still moves after a fling, and does not press a button in it.
        for (var ancestor = interactableNode; ancestor is not null; ancestor = ancestor.InputParent)
        {
            if (ancestor is ScrollView { IsFlinging: true })
            {
                touch.IsDrag = true;
                touch.Target = ancestor;
                Notify(ancestor, touch, TouchPhase.Drag);
                return;
            }
        }

        PressIfIntended(touch);
    }

    // A node that has only just appeared under a finger does not get the click, which was meant for the node before it.
    // The new node is pressed only if the finger stays.
    private void PressIfIntended(Touch touch)
    {
        if (touch is { PendingTarget: { } node, IsDrag: false }
            && node == pointerTracker.Node && FindInteractable(node) == node && pointerTracker.IsClickIntended(touch.Start))
        {
            touch.PendingTarget = null;
            touch.Target = node;
            pointerTracker.RememberPress(node);
            Notify(node, touch, TouchPhase.Down);
        }
    }

    private void MovePointer(in InputEvent input)
    {
        pointerTracker.Move(input.Position);
        isMousePointer = input.Pointer == 0;
    }

    private void MoveTouch(in InputEvent input)
    {
        MovePointer(input);
        if (FindTouch(input.Pointer) is not { } touch)
        {
            return;
        }

        touch.Position = input.Position;
        if (!touch.IsDrag && Vector2.Distance(touch.Position, touch.Start) > Touch.DragThreshold)
        {
            touch.IsDrag = true;
            for (var candidate = touch.DragCandidate; candidate is not null; candidate = candidate.InputParent)
            {
                if (candidate.IsActive && candidate.TakesDrag(touch))
                {
                    if (candidate != touch.Target)
                    {
                        var previousTarget = touch.Target;
                        touch.Target = candidate;
                        Notify(previousTarget, touch, TouchPhase.Lost);
                    }

                    pointerTracker.RememberScroll(candidate);
                    Notify(candidate, touch, TouchPhase.Drag);
                    break;
                }
            }
        }

        Notify(touch.Target, touch, TouchPhase.Moved);
        touch.PreviousPosition = touch.Position;
    }

    private void EndTouch(in InputEvent input)
    {
        if (FindTouch(input.Pointer) is not { } touch)
        {
            return;
        }

        if (input.Kind == InputKind.Up)
        {
            if (input.Position != touch.Position)
            {
                MoveTouch(input);
            }

            touches.Remove(touch);
            pointerTracker.Update();
            Notify(touch.Target, touch, touch.Target is { IsActive: true } ? TouchPhase.Up : TouchPhase.Lost);
        }
        else
        {
            touches.Remove(touch);
            Notify(touch.Target, touch, TouchPhase.Lost);
        }

        touch.Target = touch.DragCandidate = touch.PendingTarget = null;
        unusedTouches.Push(touch);
    }

    private void TurnWheel(in InputEvent input)
    {
        for (var node = FindInteractable(root.FindTouched(input.Position)); node is not null; node = node.InputParent)
        {
            if (node.WheelTurned(input.Wheel))
            {
                pointerTracker.RememberScroll(node);
                break;
            }
        }
    }

    private void HandleKey(in InputEvent input)
    {
        if (input.Key == Key.Tab)
        {
            root.MoveFocus(input.Modifiers.HasFlag(KeyModifiers.Shift) ? -1 : 1);
        }
        else if (root.Focus is { IsActive: true } focus)
        {
            try
            {
                focus.Typed(input);
            }
            catch (Exception error)
            {
                Log.Error($"{focus.GetType().Name} failed to handle a key", error);
            }
        }
        else if (input.Key == Key.Enter)
        {
            PressEnter();
        }

        lastEnterTime = input.Key == Key.Enter ? Game.Current.Clock.RealTime : lastEnterTime;
    }

    // A second press within the time of a double click is ignored: the player can't have read yet what the first one
    // opened.
    private void PressEnter()
    {
        root.UpdateLayout();
        if (Game.Current.Clock.RealTime - lastEnterTime >= Touch.DoubleClickSeconds &&
            FindUppermost(root, static node => node is Button { TakesEnter: true }) is Button button &&
            root.FindTouched(button.Center) == button && FindInteractable(button) == button)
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

    // Takes the focus and the touches from nodes that were switched off or no longer react to input. A finger whose
    // touch was taken away must be lifted before it can press anything else.
    private void CancelLostTouches()
    {
        if (root.Focus is { } focus && (!focus.IsActive || FindInteractable(focus) != focus))
        {
            root.Focus = null;
        }

        foreach (var touch in touches)
        {
            if (touch.Target is { } holder && (!holder.IsActive || FindInteractable(holder) != holder))
            {
                touch.Target = touch.DragCandidate = null;
                Notify(holder, touch, TouchPhase.Lost);
            }
        }
    }

    private void RetryPendingPresses()
    {
        foreach (var touch in touches)
        {
            PressIfIntended(touch);
        }
    }

    private void UpdateHovered()
    {
        // Only the mouse hovers: a finger points at nothing once it is lifted.
        var node = touches.Count > 0 ? hoveredNode : isMousePointer ? pointerTracker.Node : null;
        if (node != hoveredNode)
        {
            if (hoveredNode is not null)
            {
                hoveredNode.IsHovered = false;
            }

            hoveredNode = node;
            if (node is not null)
            {
                node.IsHovered = true;
            }
        }
    }

    private void GoBack(Input input)
    {
        root.Focus = null;
        if (FindUppermost(root, static node => node.BackPressed is not null) is { } node)
        {
            input.ConsumeBack();
            if (FindInteractable(node) == node)
            {
                try
                {
                    node.BackPressed!();
                }
                catch (Exception error)
                {
                    Log.Error($"{node.GetType().Name} failed to handle the back key", error);
                }
            }
        }
    }

    private static Node? FindUppermost(Node node, Predicate<Node> condition)
    {
        if (!node.Active || !node.Visible)
        {
            return null;
        }

        var children = node.ChildrenInDrawOrder;
        for (var i = children.Count - 1; i >= 0; i--)
        {
            if (FindUppermost(children[i], condition) is { } found)
            {
                return found;
            }
        }

        return condition(node) ? node : null;
    }

    private Touch? FindTouch(int id)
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
