namespace MiniGame;

/// <summary>
/// A cell on the board of the mini game. A cloud covers it and may hide a reward. Takes clicks and dropped tools.
/// </summary>
public sealed class Array2DPoint : DropZone
{
    /// <summary>The side of a cell on the board.</summary>
    public const float Side = 140;

    private const float RewardPopSeconds = 0.3f;

    private readonly FigureView cloud;
    private readonly Picture shine = new("ui/glow") { Anchor = Anchor.Fill, Active = false };
    private readonly Picture rewardIcon;
    private readonly NumberLabel rewardAmount;
    private readonly CellHighlight highlight = new();

    /// <param name="size">The width and height. The content is scaled to it.</param>
    public Array2DPoint(float size = Side)
    {
        Size = size;
        rewardIcon = new Picture { Size = size * 0.6f, Anchor = Anchor.Middle, Offset = new Vector2(0, size * -0.04f) };
        rewardAmount = new NumberLabel(TextStyle.Strong with { Size = MathF.Max(22, MathF.Round(size * 0.22f)) })
        {
            Anchor = Anchor.BottomRight,
            Margin = (0, 0, size * 0.07f, size * 0.03f),
        };
        cloud = new FigureView("tower/cloud") { Size = size * 1.08f, Floats = true, Anchor = Anchor.Middle, Order = 1 };
        Children = [shine, rewardIcon, rewardAmount, cloud, highlight];
    }

    /// <summary>Called when a touch begins on this cell.</summary>
    public Action? Pressed { get; set; }

    /// <summary>Called with the position of that touch while it moves, also outside of this cell.</summary>
    public Action<Vector2>? Moved { get; set; }

    /// <summary>Called with true when that touch ends, or with false when it is cancelled.</summary>
    public Action<bool>? Released { get; set; }

    public bool IsOpened { get; private set; }

    // The hit areas of neighbouring cells touch, so that no click is lost between them.
    protected override float MinTouchSize => Side + 12;

    /// <summary>Shows the state of the cell at once, without the animation of <see cref="Open"/>.</summary>
    /// <param name="isOpened">Whether the cell is open.</param>
    /// <param name="reward">The reward under the cloud, if any.</param>
    /// <param name="skinName">The skin with the colours of the cloud.</param>
    public void RefreshData(bool isOpened, ResourceItem? reward, string skinName = "")
    {
        IsOpened = isOpened;
        SetReward(reward);
        shine.Visible = rewardIcon.Visible = rewardAmount.Visible = isOpened;
        cloud.Active = !isOpened;
        highlight.Active = false;
        if (!isOpened && cloud.Figure is { } figure)
        {
            // Each cloud begins at a random time of its animation, so that they don't move in step.
            figure.Skin = skinName;
            figure.Reset();
            figure.Play("idle", loop: true);
            figure.Advance(Game.Random.NextSingle() * figure.LengthOf("idle"));
        }
    }

    /// <summary>Lets the cloud fly away and shows the reward. Does nothing if the cell is open already.</summary>
    public void Open()
    {
        if (IsOpened)
        {
            return;
        }

        IsOpened = true;
        cloud.Figure?.Play("active", loop: false).OnEnd(() => cloud.Active = !IsOpened);
        shine.Visible = rewardIcon.Visible = rewardAmount.Visible = true;
        rewardIcon.Scale = Vector2.Zero;
        rewardIcon.Animate().Delay(0.1f).ScaleTo(1, RewardPopSeconds, Ease.Back);
    }

    /// <summary>Highlights the cell while a tool is aimed at it.</summary>
    /// <param name="isShown">Whether a tool is aimed at it.</param>
    /// <param name="canOpen">Whether that would open anything.</param>
    public void ShowHighlight(bool isShown, bool canOpen = true)
    {
        highlight.Active = isShown;
        highlight.CanOpen = canOpen;
    }

    protected override void TouchDown(Touch touch) => Pressed?.Invoke();

    protected override void TouchMoved(Touch touch) => Moved?.Invoke(touch.Position);

    protected override void TouchUp(Touch touch) => Released?.Invoke(true);

    protected override void TouchLost(Touch touch) => Released?.Invoke(false);

    private void SetReward(ResourceItem? reward)
    {
        shine.Active = rewardIcon.Active = rewardAmount.Active = reward is not null;
        if (reward is not null)
        {
            rewardIcon.Key = LoadSpriteService.LoadIcon(reward.ResourceType, reward.ResourceId);
            ModuleUiItemReward.ShowValue(rewardAmount, reward);
        }
    }
}
