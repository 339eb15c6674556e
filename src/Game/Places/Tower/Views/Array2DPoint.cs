namespace MiniGame;

/// <summary>One cell of the tower: a cloud, and below it something or nothing. It can be touched, and take a tool.</summary>
public sealed class Array2DPoint : DropZone
{
    /// <summary>The side of a cell on the board.</summary>
    public const float Side = 140;

    private const float PopTime = 0.3f;

    private readonly FigureView cloud;
    private readonly Picture shine = new("ui/glow") { Anchor = Anchor.Fill, Active = false };
    private readonly Picture icon;
    private readonly NumberLabel amount;
    private readonly CellLight light = new();

    /// <param name="size">Its width and height; all in it follows.</param>
    public Array2DPoint(float size = Side)
    {
        Size = size;
        icon = new Picture { Size = size * 0.6f, Anchor = Anchor.Middle, Offset = new Vector2(0, size * -0.04f) };
        amount = new NumberLabel(TextStyle.Strong with { Size = MathF.Max(22, MathF.Round(size * 0.22f)) })
        {
            Anchor = Anchor.BottomRight,
            Margin = (0, 0, size * 0.07f, size * 0.03f),
        };
        cloud = new FigureView("tower/cloud") { Size = size * 1.08f, Floats = true, Anchor = Anchor.Middle, Order = 1 };
        Children = [shine, icon, amount, cloud, light];
    }

    /// <summary>Called when a finger goes down on it.</summary>
    public Action? Pressed { get; set; }

    /// <summary>Called with the place of that finger as it moves, wherever it goes.</summary>
    public Action<Vector2>? Moved { get; set; }

    /// <summary>Called when that finger is lifted, or with false when it was taken away.</summary>
    public Action<bool>? Released { get; set; }

    public bool IsOpened { get; private set; }

    // No finger falls between two of them.
    protected override float SmallestTouch => Side + 12;

    /// <summary>Shows it as it is.</summary>
    /// <param name="isOpened">Whether its cloud is gone.</param>
    /// <param name="reward">What lies below, if anything.</param>
    /// <param name="skinName">The colours of its cloud.</param>
    public void RefreshData(bool isOpened, ResourceItem? reward, string skinName = "")
    {
        IsOpened = isOpened;
        SetReward(reward);
        shine.Visible = icon.Visible = amount.Visible = isOpened;
        cloud.Active = !isOpened;
        light.Active = false;
        if (!isOpened && cloud.Figure is { } figure)
        {
            // Each breathes in its own time.
            figure.Skin = skinName;
            figure.Reset();
            figure.Play("idle", loop: true);
            figure.Advance(Game.Random.NextSingle() * figure.LengthOf("idle"));
        }
    }

    /// <summary>Lets its cloud fly off. One that is open stays as it is.</summary>
    public void Open()
    {
        if (IsOpened)
        {
            return;
        }

        IsOpened = true;
        cloud.Figure?.Play("active", loop: false).OnEnd(() => cloud.Active = !IsOpened);
        shine.Visible = icon.Visible = amount.Visible = true;
        icon.Scale = Vector2.Zero;
        icon.Animate().Rest(0.1f).ScaleTo(1, PopTime, Ease.Back);
    }

    /// <summary>Lights it up while a tool is aimed at it.</summary>
    /// <param name="value">Whether one is.</param>
    /// <param name="canOpen">Whether that would open anything.</param>
    public void ShowHighlight(bool value, bool canOpen = true)
    {
        light.Active = value;
        light.CanOpen = canOpen;
    }

    protected override void TouchDown(Touch touch) => Pressed?.Invoke();

    protected override void TouchMoved(Touch touch) => Moved?.Invoke(touch.Position);

    protected override void TouchUp(Touch touch) => Released?.Invoke(true);

    protected override void TouchLost(Touch touch) => Released?.Invoke(false);

    private void SetReward(ResourceItem? reward)
    {
        shine.Active = icon.Active = amount.Active = reward is not null;
        if (reward is not null)
        {
            icon.Key = LoadSpriteService.LoadIcon(reward.ResourceType, reward.ResourceId);
            ModuleUiItemReward.ShowValue(amount, reward);
        }
    }
}
