namespace UI;

/// <summary>A menu that folds out below a button, and folds in again by itself after some seconds.</summary>
public sealed class FoldoutSettingGroup : Box
{
    private const float FoldTime = 0.25f;
    private const float TimeAutoClose = 5;
    private const float FadeHeight = 30;

    private readonly Node content;
    private Tween foldTween;
    private Coroutine autoCloseTimer;

    public FoldoutSettingGroup(Node content)
    {
        this.content = content;
        Clips = true;
        Height = 0;
        Active = false;
        content.Floats = true;
        content.Anchor = Anchor.FillBottom;
        Add(content);
    }

    /// <summary>The menu that is open now, if any.</summary>
    public static FoldoutSettingGroup? Current { get; private set; }

    public bool IsOpen
    {
        get;
        private set
        {
            field = value;
            Current = value ? this : Current == this ? null : Current;
        }
    }

    /// <summary>Called when the menu begins to fold out (true) or in (false).</summary>
    public Action<bool>? OpenChanged { get; set; }

    /// <summary>Folds the menu out or in. For a tutorial it does not fold in by itself.</summary>
    public void FoldOut(bool isTutorial)
    {
        if (IsOpen)
        {
            CloseGroup();
        }
        else
        {
            OpenGroup(isTutorial);
        }
    }

    public void OpenGroup(bool isTutorial)
    {
        if (IsOpen)
        {
            return;
        }

        Active = true;
        SetOpen(true);
        if (!isTutorial)
        {
            autoCloseTimer = After(TimeAutoClose, CloseGroup);
        }
    }

    public void CloseGroup()
    {
        if (IsOpen)
        {
            autoCloseTimer.Stop();
            SetOpen(false);
        }
    }

    // If the menu was open when it was hidden, it is folded in when it appears again.
    protected override void Disabled()
    {
        if (IsOpen)
        {
            IsOpen = false;
            Height = 0;
            OpenChanged?.Invoke(false);
        }
    }

    // The menu is transparent while its height is small: its lower edge alone would look like a line in the sky.
    private void SetHeight(float height) => (Height, Alpha) = (height, Math.Clamp((height / FadeHeight) - 1, 0, 1));

    private void SetOpen(bool isOpen)
    {
        IsOpen = isOpen;
        OpenChanged?.Invoke(isOpen);
        content.Find<FoldoutLine3>()?.OnChange();
        Game.Interface.UpdateLayout();
        foldTween.Stop();
        foldTween = Animate().Run(Height, isOpen ? content.Extent.Y : 0, FoldTime, SetHeight, Ease.Out)
            .Then(() => Active = isOpen);
    }
}
