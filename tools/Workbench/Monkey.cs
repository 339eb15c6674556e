namespace Workbench;

/// <summary>Simulates random input: taps, drags, keys, and changes of the window.</summary>
internal sealed class Monkey(int seed) : Component, IUpdate
{
    private const int Remembered = 6;
    private readonly Random random = new(seed);
    private readonly Queue<string> diary = new();
    private readonly List<Node> touchable = [];
    private Vector2 finger;
    private Vector2 way;
    private int held;
    private int rest;

    /// <summary>The last few things that were done, for reports of errors.</summary>
    public string Diary => string.Join(", ", diary);

    public void Update()
    {
        if (held > 0)
        {
            finger += way;
            held--;
            if (held == 0)
            {
                Game.Input.Up(finger);
            }
            else
            {
                Game.Input.Move(finger);
            }

            return;
        }

        if (--rest > 0)
        {
            return;
        }

        rest = random.Next(2, 40);
        switch (random.Next(100))
        {
            case < 62:
                Touch(ChooseNode(), random.Next(10) == 0 ? 90 : 4, Vector2.Zero);
                break;
            case < 72:
                Touch("anywhere", new Vector2(random.Next(1080), random.Next(1920)), 4, Vector2.Zero);
                break;
            case < 84:
                Touch(ChooseNode(), random.Next(5, 30), new Vector2(random.Next(-40, 40), random.Next(-40, 40)));
                break;
            case < 92:
                Note("back");
                Game.Input.Back();
                break;
            case < 95:
                Note("wheel");
                Game.Input.Wheel(new Vector2(random.Next(1080), random.Next(1920)), new Vector2(0, random.Next(-5, 6)));
                break;
            case < 97:
                Note("type");
                Game.Input.Type("Zoë 1");
                Game.Input.Press(Key.Enter);
                break;
            case < 98:
                Note("window");
                Game.Canvas.Fit(random.Next(270, 1900), random.Next(480, 1900));
                break;
            default:
                Note("hide");
                Game.Pause();
                Game.Resume();
                break;
        }
    }

    private void Touch(Node? node, int frames, Vector2 step)
    {
        if (node is not null)
        {
            Touch($"{node.GetType().Name} {node.Find<Label>()?.Text}", node.Center, frames, step);
        }
    }

    private void Touch(string what, Vector2 place, int frames, Vector2 step)
    {
        Note(what);
        (finger, held, way) = (place, frames, step);
        Game.Input.Down(place);
    }

    /// <summary>Adds something to the diary.</summary>
    public void Note(string what)
    {
        diary.Enqueue($"{Clock.RealTime:0.0} {what}");
        if (diary.Count > Remembered)
        {
            diary.Dequeue();
        }
    }

    private Node? ChooseNode()
    {
        touchable.Clear();
        Collect(Game.Interface);
        return touchable.Count > 0 ? touchable[random.Next(touchable.Count)] : null;
    }

    private void Collect(Node node)
    {
        if (node is { Active: true, Visible: true })
        {
            if (node.Touchable)
            {
                touchable.Add(node);
            }

            foreach (var child in node.ChildNodes)
            {
                Collect(child);
            }
        }
    }
}
