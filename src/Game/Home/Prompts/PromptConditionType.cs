namespace Prompts;

/// <summary>What the player has to do before the game asks for something.</summary>
public enum PromptConditionType
{
    /// <summary>Win a stage behind this one.</summary>
    pass_map_campaign,

    /// <summary>Play so many seconds in one go.</summary>
    play_continuously,

    /// <summary>Come to a main quest behind this one.</summary>
    claim_main_quest,
}
