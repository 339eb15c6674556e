namespace Tutorial;

/// <summary>The hand that points at the node to click, and follows it. Clicks go through the hand.</summary>
/// <remarks>
/// There is only one hand, in the layer of the tutorials, and several views can request it at the same time. It points
/// at the latest of their targets that can be clicked now.
/// </remarks>
public sealed class TutorialHand : Picture, ILateUpdate
{
    private const float TiltDegrees = 30;
    private const float FingerDistance = 62;
    private const float TapDistance = 16;
    private const float TapsPerSecond = 1.3f;

    // The distance between the middle of a button and the finger: a share of the button's height, and the maximum. It
    // keeps the price on the button readable.
    private const float AimOffsetShare = 0.14f;
    private const float MaxAimOffset = 14;

    private readonly List<Request> requests = [];
    private Vector2 pointingVector;
    private Node? currentTarget;

    private TutorialHand()
    {
        Size = 132;
        Floats = true;
        Order = 100;
        Visible = false;
    }

    /// <summary>The node that the hand points at now, if any.</summary>
    public static Node? Target => Instance is { Visible: true } hand ? hand.currentTarget : null;

    /// <summary>Whether a view has requested the hand, even if its target can't be clicked now.</summary>
    public static bool IsRequested => Instance is { requests.Count: > 0 };

    // Null until the first request: hiding the hand while the game shuts down must not create it.
    private static TutorialHand? Instance => Game.Current.Single<HandHolder>().Hand;

    /// <summary>Points at a node, now or after some frames, until the owner hides the hand or is destroyed.</summary>
    public static void PointAt(Node owner, Node target, TutorialHandDirection direction, int afterFrames = 0)
    {
        Hide(owner);
        var hand = Game.Current.Single<HandHolder>().Hand ??= UIController.ActivityTutorial.Add(new TutorialHand());
        hand.requests.Add(new Request(owner, target, direction) { FramesLeft = afterFrames });
    }

    /// <summary>Removes the requests of an owner, also one that was to begin some frames later.</summary>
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

    /// <summary>Whether an owner has requested the hand, and its target is active.</summary>
    public static bool IsPointing(Node owner) =>
        Instance?.requests.Exists(request => request.Owner == owner && request.Target.IsActive) == true;

    /// <summary>Scrolls to the target of the latest request. Returns whether the target was out of view.</summary>
    public static bool ScrollToTarget() => Instance is { requests: [.., { Target: { IsActive: true } target }] } && ScrollToTarget(target);

    void ILateUpdate.LateUpdate()
    {
        Request? currentRequest = null;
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
                    ScrollToTarget(request.Target);
                }

                currentRequest ??= CanBeClicked(request.Target) ? request : null;
            }
        }

        Visible = currentRequest is not null;
        currentTarget = currentRequest?.Target;
        if (currentRequest is not null)
        {
            var visibleArea = Game.Canvas.VisibleArea;
            var aimPoint = currentRequest.Target.Center;
            SetDirection(currentRequest.Direction);
            if ((aimPoint - (pointingVector * (FingerDistance + TapDistance))).X is var x
                && (x - (Size / 2) < visibleArea.Left || x + (Size / 2) > visibleArea.Right))
            {
                SetDirection(MirrorDirection(currentRequest.Direction));
            }

            // Points at the half of the target that is nearer to the hand, so that the text on a button stays readable.
            aimPoint.Y -= MathF.Sign(pointingVector.Y) * Math.Min(currentRequest.Target.Extent.Y * AimOffsetShare, MaxAimOffset);
            var tapOffset = TapDistance * (float)Math.Abs(Math.Sin(Clock.RealTime * TapsPerSecond * Math.PI));
            MoveCenterTo(aimPoint - (pointingVector * (FingerDistance + tapOffset)));
        }
    }

    private static bool ScrollToTarget(Node target)
    {
        var wasHidden = false;
        for (var scroll = target.FindUp<ScrollView>(); scroll is not null; scroll = scroll.Parent?.FindUp<ScrollView>())
        {
            var position = scroll.FromCanvas(target.Center);
            if (!scroll.Area.Contains(position.X, position.Y))
            {
                scroll.ScrollTo(target);
                wasHidden = true;
            }
        }

        return wasHidden;
    }

    /// <summary>
    /// Whether a node is enabled, not covered by another view and not scrolled out of view. A tutorial dialog covers
    /// only the nodes under its board.
    /// </summary>
    private static bool CanBeClicked(Node target)
    {
        var dialog = UIController.ActivityTutorial.Find(ActivityType.activity_tutorial_dialog) as ActivityTutorialDialog;
        if (!target.IsActive || target is Button { IsGrey: true } || dialog?.Covers(target.Center) == true)
        {
            return false;
        }

        var touchedNode = Game.Interface.FindTouched(target.Center, ignoredNode: dialog);
        return touchedNode is null || touchedNode == target || touchedNode.IsAncestorOf(target) || target.IsAncestorOf(touchedNode);
    }

    private static TutorialHandDirection MirrorDirection(TutorialHandDirection direction) => direction switch
    {
        TutorialHandDirection.left_up => TutorialHandDirection.right_up,
        TutorialHandDirection.left_down => TutorialHandDirection.right_down,
        TutorialHandDirection.right_up => TutorialHandDirection.left_up,
        _ => TutorialHandDirection.left_down,
    };

    private void SetDirection(TutorialHandDirection direction)
    {
        var isUp = direction is TutorialHandDirection.left_up or TutorialHandDirection.right_up;
        Mirrored = direction is TutorialHandDirection.right_up or TutorialHandDirection.right_down;
        Key = isUp ? "icon_menu/hand_up" : "icon_menu/hand_down";
        Rotation = isUp == Mirrored ? TiltDegrees : -TiltDegrees;
        pointingVector = new Vector2(Mirrored ? 0.5f : -0.5f, isUp ? -0.87f : 0.87f);
    }

    private sealed record Request(Node Owner, Node Target, TutorialHandDirection Direction)
    {
        public int FramesLeft { get; set; }
    }

    private sealed class HandHolder
    {
        public TutorialHand? Hand { get; set; }
    }
}
