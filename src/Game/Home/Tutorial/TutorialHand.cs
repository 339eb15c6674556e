namespace Tutorial;

/// <summary>The hand that points at what the player should click, and follows it. Clicks go through it.</summary>
/// <remarks>
/// There is only one hand, above all windows, and several views can ask for it at the same time. It points at the
/// latest of their targets that can be clicked now.
/// </remarks>
public sealed class TutorialHand : Picture, ILateUpdate
{
    private const float Tilt = 30;
    private const float FingerDistance = 62;
    private const float TapDistance = 16;
    private const float TapsPerSecond = 1.3f;

    // How far from the middle of a button the hand aims: a share of the button's height, and the largest distance. So
    // the price on the button can still be read.
    private const float AimOffsetShare = 0.14f;
    private const float MaxAimOffset = 14;

    private readonly List<Request> requests = [];
    private Vector2 heading;
    private Node? pointed;

    private TutorialHand()
    {
        Size = 132;
        Floats = true;
        Order = 100;
        Visible = false;
    }

    /// <summary>The node that the hand points at now, if any.</summary>
    public static Node? Pointed => Instance is { Visible: true } hand ? hand.pointed : null;

    /// <summary>Whether a view has asked for the hand, even if its target cannot be clicked now.</summary>
    public static bool IsRequested => Instance is { requests.Count: > 0 };

    // Null until something is pointed at: hiding the hand while the game shuts down must not create it.
    private static TutorialHand? Instance => Game.Current.Single<Holder>().Hand;

    /// <summary>Lets the hand point at a node, now or after some frames, until its owner hides it or is gone.</summary>
    public static void PointAt(Node owner, Node target, TutorialHandDirection direction, int afterFrames = 0)
    {
        Hide(owner);
        var hand = Game.Current.Single<Holder>().Hand ??= UIController.ActivityTutorial.Add(new TutorialHand());
        hand.requests.Add(new Request(owner, target, direction) { FramesLeft = afterFrames });
    }

    /// <summary>Removes the requests of an owner, also those that still wait for their frames.</summary>
    public static void Hide(Node owner)
    {
        if (Instance is not { } hand)
        {
            return;
        }

        for (var i = hand.requests.Count - 1; i >= 0; i--)
        {
            if (hand.requests[i].Owner == owner)
            {
                hand.requests.RemoveAt(i);
            }
        }

        hand.Visible &= hand.requests.Count > 0;
    }

    /// <summary>Whether the hand points at something for an owner, or is about to.</summary>
    public static bool IsPointing(Node owner) =>
        Instance?.requests.Exists(request => request.Owner == owner && request.Target.IsActive) == true;

    /// <summary>Scrolls to the target of the latest request. Returns whether it was out of sight.</summary>
    public static bool Reveal() => Instance is { requests: [.., { Target: { IsActive: true } target }] } && Reveal(target);

    void ILateUpdate.LateUpdate()
    {
        Request? served = null;
        for (var i = requests.Count - 1; i >= 0; i--)
        {
            var request = requests[i];
            if (!request.Owner.IsAlive || !request.Target.IsAlive)
            {
                requests.RemoveAt(i);
            }
            else if (request.FramesLeft-- <= 0)
            {
                if (request.FramesLeft == -1)
                {
                    Reveal(request.Target);
                }

                served ??= CanBeTouched(request.Target) ? request : null;
            }
        }

        Visible = served is not null;
        pointed = served?.Target;
        if (served is not null)
        {
            var seen = Game.Canvas.Visible;
            var aim = served.Target.Center;
            Turn(served.Direction);
            if ((aim - (heading * (FingerDistance + TapDistance))).X is var x
                && (x - (Size / 2) < seen.Left || x + (Size / 2) > seen.Right))
            {
                Turn(Mirror(served.Direction));
            }

            // Aims at the half of the target that is nearer to the hand, so that the text on a button can still be
            // read.
            aim.Y -= MathF.Sign(heading.Y) * Math.Min(served.Target.Extent.Y * AimOffsetShare, MaxAimOffset);
            var tap = TapDistance * (float)Math.Abs(Math.Sin(Clock.RealTime * TapsPerSecond * Math.PI));
            MoveCenterTo(aim - (heading * (FingerDistance + tap)));
        }
    }

    private static bool Reveal(Node target)
    {
        var wasHidden = false;
        for (var scroll = target.FindUp<Scroll>(); scroll is not null; scroll = scroll.Parent?.FindUp<Scroll>())
        {
            var place = scroll.FromCanvas(target.Center);
            if (!scroll.Area.Contains(place.X, place.Y))
            {
                scroll.ScrollTo(target);
                wasHidden = true;
            }
        }

        return wasHidden;
    }

    /// <summary>
    /// Whether a node is enabled, not covered by a window and not scrolled out of view. A tutorial dialog covers only
    /// what lies under its board.
    /// </summary>
    private static bool CanBeTouched(Node target)
    {
        var said = UIController.ActivityTutorial.Find(ActivityType.activity_tutorial_dialog) as ActivityTutorialDialog;
        if (!target.IsActive || target is Button { IsGrey: true } || said?.Hides(target.Center) == true)
        {
            return false;
        }

        var touched = Game.Interface.FindTouched(target.Center, except: said);
        return touched is null || touched == target || touched.IsAncestorOf(target) || target.IsAncestorOf(touched);
    }

    private static TutorialHandDirection Mirror(TutorialHandDirection direction) => direction switch
    {
        TutorialHandDirection.left_up => TutorialHandDirection.right_up,
        TutorialHandDirection.left_down => TutorialHandDirection.right_down,
        TutorialHandDirection.right_up => TutorialHandDirection.left_up,
        _ => TutorialHandDirection.left_down,
    };

    private void Turn(TutorialHandDirection direction)
    {
        var isUp = direction is TutorialHandDirection.left_up or TutorialHandDirection.right_up;
        Mirrored = direction is TutorialHandDirection.right_up or TutorialHandDirection.right_down;
        Key = isUp ? "icon_menu/hand_up" : "icon_menu/hand_down";
        Rotation = isUp == Mirrored ? Tilt : -Tilt;
        heading = new Vector2(Mirrored ? 0.5f : -0.5f, isUp ? -0.87f : 0.87f);
    }

    private sealed record Request(Node Owner, Node Target, TutorialHandDirection Direction)
    {
        public int FramesLeft { get; set; }
    }

    private sealed class Holder
    {
        public TutorialHand? Hand { get; set; }
    }
}
