namespace Tutorial;

/// <summary>A hand that points at what the player should touch, and follows it. Touches go through it.</summary>
public sealed class TutorialHand : Picture, ILateUpdate
{
    private const float Tilt = 30;
    private const float Reach = 62;
    private const float Tap = 16;
    private const float TapsPerSecond = 1.3f;

    private Node? target;
    private Vector2 heading;
    private int framesLeft;

    public TutorialHand()
    {
        Size = 132;
        Floats = true;
        Order = 100;
        Hide();
    }

    /// <summary>Whether it points at something, or is about to.</summary>
    public bool IsPointing => target is not null;

    /// <summary>Turns it to where it points.</summary>
    public void InitData(TutorialHandDirection direction)
    {
        var isUp = direction is TutorialHandDirection.left_up or TutorialHandDirection.right_up;
        Mirrored = direction is TutorialHandDirection.right_up or TutorialHandDirection.right_down;
        Key = isUp ? "icon_menu/hand_up" : "icon_menu/hand_down";
        Rotation = isUp == Mirrored ? Tilt : -Tilt;
        heading = new Vector2(Mirrored ? 0.5f : -0.5f, isUp ? -0.87f : 0.87f);
    }

    /// <summary>Points at something, now or in a few frames, until it is told to hide.</summary>
    public void PointAt(Node node, TutorialHandDirection direction, int afterFrames = 0)
    {
        InitData(direction);
        target = node;
        framesLeft = afterFrames;
    }

    /// <summary>Takes it away, also if it has not come yet.</summary>
    public void Hide()
    {
        target = null;
        Visible = false;
    }

    void ILateUpdate.LateUpdate()
    {
        if (target is null || framesLeft-- > 0)
        {
            return;
        }

        // What it points at may scroll, or be hidden for a while.
        Visible = target.IsActive;
        var tap = Tap * MathF.Abs(MathF.Sin((float)Clock.RealTime * TapsPerSecond * MathF.PI));
        MoveTo(target.Center - (heading * (Reach + tap)));
    }
}
