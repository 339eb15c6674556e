namespace UI;

/// <summary>What opens by itself, in the order in which it comes when several wait.</summary>
public enum OpeningTurn
{
    /// <summary>What became of the player's progress.</summary>
    progress,

    /// <summary>What happened in the story.</summary>
    story,

    /// <summary>A feature that has just opened presents itself.</summary>
    feature_news,
    tutorial,

    /// <summary>What is due at the start, or on a new day.</summary>
    greeting,

    /// <summary>The game asks or offers something.</summary>
    prompt,
}
