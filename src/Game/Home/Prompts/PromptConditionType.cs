namespace Prompts;

/// <summary>The kinds of progress after which a <see cref="PromptService{T}"/> asks the player.</summary>
public enum PromptConditionType
{
    /// <summary>Win the given stage or a later one.</summary>
    pass_map_campaign,

    /// <summary>Play for the given number of seconds without quitting the game.</summary>
    play_continuously,

    /// <summary>Reach a main quest after the given one.</summary>
    claim_main_quest,
}
