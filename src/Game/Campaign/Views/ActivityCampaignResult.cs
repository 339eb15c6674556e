namespace UI;

/// <summary>A banner over the battle that says how it ended. Closes by itself, and at once if a modal opens.</summary>
public abstract class ActivityCampaignResult(ActivityType type) : Activity, IUpdate
{
    // The height of the area for the texts. It ends above the sheet that may be open below the battle.
    private const float TextAreaHeight = 460;
    private const float MaxTopMargin = 300;
    private const float TextTop = 254;

    private readonly Box content = new() { Anchor = Anchor.FillTop, Height = TextAreaHeight };
    private readonly bool wasNoModalOpen = IsNoModalOpen;

    /// <summary>How long the view is shown, in seconds.</summary>
    protected virtual float ShowTime => 1;

    private static bool IsNoModalOpen => UIController.Modals is { Count: 0, IsInTransition: false };

    public override void DidEnter() => After(ShowTime, () => Leave());

    void IUpdate.Update()
    {
        FitToBattle();
        if (wasNoModalOpen && !IsNoModalOpen && UIController.Activities.Find(type) == this)
        {
            Leave(playAnimation: false);
            OnInterrupted();
        }
    }

    /// <summary>Makes the banner and the text below it. Both move up with the battle when a sheet opens.</summary>
    /// <param name="banner">The banner.</param>
    /// <param name="text">The text below it, or null.</param>
    /// <param name="textSize">The size of that text.</param>
    /// <param name="sideMargin">The space between that text and each side of the canvas.</param>
    protected Node MakeBanner(Banner banner, string? text, float textSize, float sideMargin = 60)
    {
        content.Add(banner);
        if (text is not null)
        {
            content.Add(new Label(text, TextStyle.Row with { Size = textSize, Outline = 0.14f })
            {
                Align = TextAlign.Center,
                Wraps = true,
                Anchor = Anchor.FillTop,
                Margin = (sideMargin, TextTop, sideMargin, 0),
            });
        }

        FitToBattle();
        return content;
    }

    /// <summary>Called when a modal has closed this view before the player could read it.</summary>
    protected virtual void OnInterrupted()
    {
    }

    private void FitToBattle()
    {
        var top = Board.TopAt(Game.Current.World.Camera.GroundLine) - Game.Current.Canvas.VisibleArea.Top;
        content.Margin = (0, Math.Min(MaxTopMargin, top - TextAreaHeight), 0, 0);

        // Results are centred in the window, but the battle may be moved aside.
        Offset = new Vector2(-Game.Current.Canvas.LeftOffset, 0);
    }

    private void Leave(bool playAnimation = true) => UIService.CloseActivityAsync(type, playAnimation).Forget();
}
