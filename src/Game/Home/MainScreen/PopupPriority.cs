namespace UI;

/// <summary>The order in which popups open: their priorities in the <see cref="PopupQueue"/>, highest first.</summary>
public enum PopupPriority
{
    /// <summary>News about the player's saved progress.</summary>
    progress,

    /// <summary>The part of the story at the end of a map.</summary>
    story,

    /// <summary>The presentation of a feature that has just been unlocked.</summary>
    feature_news,
    tutorial,

    /// <summary>A view that is due at the start or on a new day.</summary>
    start_popup,

    /// <summary>A question or an offer to the player.</summary>
    prompt,
}
