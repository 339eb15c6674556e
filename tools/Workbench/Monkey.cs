namespace Workbench;

/// <summary>A monkey test: simulates random clicks, drags, keys and changes of the window.</summary>
internal sealed class Monkey(int seed) : Component, IUpdate
{
    private const int MaxLoggedActions = 6;
    private readonly Random random = new(seed);
    private readonly Queue<string> recentActions = new();
    private readonly List<Node> touchableNodes = [];

    // The current press: the position of the pointer, its movement per frame, and the frames until it is released.
    private Vector2 position;
    private Vector2 movement;
    private int framesToHold;
    private int framesToWait;

    /// <summary>The last clicks, drags and keys, for reports of errors.</summary>
    public string RecentActions => string.Join(", ", recentActions);

    public void Update()
    {
        if (framesToHold > 0)
        {
            position += movement;
            framesToHold--;
            if (framesToHold == 0)
            {
                Game.Input.Up(position);
            }
            else
            {
                Game.Input.Move(position);
            }

            return;
        }

        if (--framesToWait > 0)
        {
            return;
        }

        framesToWait = random.Next(2, 40);
        switch (random.Next(100))
        {
            case < 62:
                Press(ChooseNode(), random.Next(10) == 0 ? 90 : 4, Vector2.Zero);
                break;
            case < 72:
                Press("any point", new Vector2(random.Next(1080), random.Next(1920)), 4, Vector2.Zero);
                break;
            case < 84:
                Press(ChooseNode(), random.Next(5, 30), new Vector2(random.Next(-40, 40), random.Next(-40, 40)));
                break;
            case < 92:
                LogAction("back");
                Game.Input.PressBack();
                break;
            case < 95:
                LogAction("wheel");
                Game.Input.Wheel(new Vector2(random.Next(1080), random.Next(1920)), new Vector2(0, random.Next(-5, 6)));
                break;
            case < 97:
                LogAction("type");
                Game.Input.Type("Zoë 1");
                Game.Input.Press(Key.Enter);
                break;
            case < 98:
                LogAction("window");
                Game.Canvas.Fit(random.Next(270, 1900), random.Next(480, 1900));
                break;
            default:
                LogAction("hide");
                Game.Pause();
                Game.Resume();
                break;
        }
    }

    private void Press(Node? node, int frames, Vector2 movement)
    {
        if (node is not null)
        {
            Press($"{node.GetType().Name} {node.Find<Label>()?.Text}", node.Center, frames, movement);
        }
    }

    private void Press(string description, Vector2 position, int frames, Vector2 movement)
    {
        LogAction(description);
        (this.position, framesToHold, this.movement) = (position, frames, movement);
        Game.Input.Down(position);
    }

    /// <summary>Adds an action to the log.</summary>
    public void LogAction(string action)
    {
        recentActions.Enqueue($"{Clock.RealTime:0.0} {action}");
        if (recentActions.Count > MaxLoggedActions)
        {
            recentActions.Dequeue();
        }
    }

    private Node? ChooseNode()
    {
        touchableNodes.Clear();
        CollectTouchableNodes(Game.Interface);
        return touchableNodes.Count > 0 ? touchableNodes[random.Next(touchableNodes.Count)] : null;
    }

    private void CollectTouchableNodes(Node node)
    {
        if (node is { Active: true, Visible: true })
        {
            if (node.Touchable)
            {
                touchableNodes.Add(node);
            }

            foreach (var child in node.ChildNodes)
            {
                CollectTouchableNodes(child);
            }
        }
    }
}
