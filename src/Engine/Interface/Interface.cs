using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The root of everything that lies on the canvas: lays it out, draws it, and hands the player's touches on.</summary>
public sealed class Interface : Box
{
    private readonly List<Node> moving = [];
    private readonly Touches touches;
    private Node? focus;
    private Node? cover;

    internal Interface()
        : base("Interface") => touches = new Touches(this);

    /// <summary>The node that gets what is typed.</summary>
    public Node? Focus
    {
        get => focus;
        set
        {
            if (focus != value)
            {
                var before = focus;
                focus = value;
                before?.FocusChanged(false);
                value?.FocusChanged(true);
            }
        }
    }

    /// <summary>Called after each click that a button or switch answered: the place for its sound.</summary>
    public Action<Node>? Clicked { get; set; }

    /// <summary>Whether what runs now is the answer to something the player did in this frame.</summary>
    public bool IsAnswering { get; private set; }

    /// <summary>What the player carries: it is drawn above all else and lets touches through.</summary>
    internal Node? Carried { get; set; }

    /// <summary>Looks for what hides all that is drawn before it, and leaves that out of the next drawing.</summary>
    /// <returns>Whether something does, so that the world need not be drawn either.</returns>
    internal bool Cover()
    {
        Settle();

        // The edges of the window are found by adding up many places, and are never exact.
        var seen = Game.Canvas.Visible;
        seen.Inflate(-0.1f, -0.1f);
        cover = FindCover(seen);
        return cover is not null;
    }

    /// <summary>What can be seen of the world: the menu hides all below its upper edge.</summary>
    internal SKRect FindOpen()
    {
        // That edge may lie within a pixel.
        var seen = Game.Canvas.Visible;
        var floor = FindFloor(SKRect.Inflate(seen, -0.1f, -0.1f));
        return seen with { Bottom = Math.Min(floor + (1 / Game.Canvas.Scale), seen.Bottom) };
    }

    /// <summary>Draws everything. The painter stands on the canvas: one unit of it is one unit here.</summary>
    public void Draw(Painter painter)
    {
        Settle();
        var carried = Carried;
        PaintAll(painter, Game.Canvas.Visible);
        if (carried is { IsActive: true, Parent: { } parent })
        {
            Carried = null;
            painter.Push(parent.WorldMatrix);
            carried.PaintAll(painter, Everywhere);
            painter.Pop();
            Carried = carried;
        }
    }

    /// <summary>Brings the layout up to date at once, for those who need a size or place before the next frame.</summary>
    public void Settle()
    {
        // What a node adds or changes while it is placed is laid out by the next pass.
        for (var pass = 0; IsStale && pass < 8; pass++)
        {
            var top = Game.Canvas.Visible.Top;
            Arrange(new Vector2(0, top), new Vector2(Canvas.Width, Canvas.Height - top));
        }
    }

    /// <summary>Lets a node move by itself: its Tick is called every frame until it has enough.</summary>
    public void Animate(Node node)
    {
        if (!moving.Contains(node))
        {
            moving.Add(node);
        }
    }

    /// <summary>The uppermost node that a touch on the canvas would reach.</summary>
    /// <param name="point">Where.</param>
    /// <param name="except">What is looked through, with all that it holds.</param>
    public Node? FindTouched(Vector2 point, Node? except = null)
    {
        Settle();
        Node? near = null;
        var distance = float.PositiveInfinity;
        var exact = FindTouched(point, except, ref near, ref distance);
        return near is null || (exact is { IsPrecise: true } && !exact.IsAbove(near)) ? exact : near;
    }

    /// <summary>Goes on to what can be typed into next, or before.</summary>
    internal void MoveFocus(int step)
    {
        List<Node> places = [];
        FindFocusable(this, places);
        if (places.Count == 0)
        {
            return;
        }

        var at = focus is null ? -1 : places.IndexOf(focus);
        var next = places[at < 0 ? (step < 0 ? ^1 : 0) : (at + step + places.Count) % places.Count];
        Focus = next;
        next.Typed(new InputEvent(InputKind.Key) { Key = Key.SelectAll });
        for (var up = next.Parent; up is not null; up = up.Parent)
        {
            (up as Scroll)?.ScrollTo(next);
        }
    }

    /// <summary>Whether a node is left out of this drawing. All that comes after the cover is drawn.</summary>
    internal bool Skips(Node node)
    {
        if (node == cover)
        {
            cover = null;
        }

        return cover is not null && !node.IsAbove(cover);
    }

    /// <summary>Hands on what the player did since the last frame, then moves what moves by itself.</summary>
    internal void Update(Input input, float seconds)
    {
        IsAnswering = true;
        touches.Route(input);
        for (var i = moving.Count - 1; i >= 0; i--)
        {
            var node = moving[i];
            var goesOn = false;
            try
            {
                if (node.IsActive)
                {
                    goesOn = node.Tick(seconds);
                }
                else
                {
                    node.Rest();
                }
            }
            catch (Exception error)
            {
                Log.ErrorOnce($"{node.GetType().Name} failed while it moved", error);
            }

            if (!goesOn)
            {
                moving.Remove(node);
            }
        }

        IsAnswering = false;
    }

    protected override void Created()
    {
        Game.Canvas.Resized += Refit;
        Game.Canvas.Moved += Refit;
    }

    private static void FindFocusable(Node node, List<Node> found)
    {
        if (node is not { Active: true, Visible: true, Interactable: true })
        {
            return;
        }

        // What lies below a backdrop is out of reach.
        if (node is Backdrop)
        {
            found.Clear();
        }

        if (node.TakesFocus)
        {
            found.Add(node);
        }

        foreach (var child in node.Drawn)
        {
            FindFocusable(child, found);
        }
    }

    private static void Refit(Node node)
    {
        if (node is WindowArea)
        {
            node.Invalidate();
        }

        foreach (var child in node.Own)
        {
            Refit(child);
        }
    }

    private void Refit()
    {
        Invalidate();
        Refit(this);
    }
}
