namespace UI;

/// <summary>A word over the battle that says how it ended. It leaves by itself, and makes way for a window that opens.</summary>
public abstract class ActivityCampaignResult(ActivityType type) : Activity, IUpdate
{
    // Above what is open below a smaller battle, however long the words.
    private const float Room = 460;
    private const float Line = 300;
    private const float Below = 254;

    private readonly Box words = new() { Anchor = Anchor.FillTop, Height = Room };
    private readonly bool wasAlone = IsAlone;

    /// <summary>How long it stays.</summary>
    protected virtual float ShowTime => 1;

    private static bool IsAlone => UIController.Modals is { Count: 0, IsInTransition: false };

    public override void DidEnter() => After(ShowTime, () => Leave());

    void IUpdate.Update()
    {
        Fit();
        if (wasAlone && !IsAlone && UIController.Activities.Find(type) == this)
        {
            Leave(playAnimation: false);
            CutShort();
        }
    }

    /// <summary>The word on its band, and what stands below it, if anything. Both rise with the battle when something opens.</summary>
    /// <param name="word">The word.</param>
    /// <param name="more">What stands below it.</param>
    /// <param name="size">The size of its letters.</param>
    /// <param name="sides">So far from the sides of the canvas its lines end.</param>
    protected Node Say(Banner word, string? more, float size, float sides = 60)
    {
        words.Add(word);
        if (more is not null)
        {
            words.Add(new Label(more, TextStyle.Row with { Size = size, Outline = 0.14f })
            {
                Align = TextAlign.Center,
                Wraps = true,
                Anchor = Anchor.FillTop,
                Margin = (sides, Below, sides, 0),
            });
        }

        Fit();
        return words;
    }

    /// <summary>It has left before it could be read.</summary>
    protected virtual void CutShort()
    {
    }

    private void Fit()
    {
        var top = Board.TopAt(Game.Current.World.Camera.GroundLine) - Game.Current.Canvas.Visible.Top;
        words.Margin = (0, Math.Min(Line, top - Room), 0, 0);

        // Its layer stands in the middle of the window, the battle may not.
        Offset = new Vector2(-Game.Current.Canvas.Aside, 0);
    }

    private void Leave(bool playAnimation = true) => UIService.CloseActivityAsync(type, playAnimation).Forget();
}
