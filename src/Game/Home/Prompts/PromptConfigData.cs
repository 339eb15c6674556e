namespace Prompts;

/// <summary>The conditions for asking the player to rate the game and to join the community.</summary>
public sealed class PromptConfigData : IConfigData<PromptConfigData>
{
    private PromptConfigData(Content content)
    {
        RateUs = content.Table("rate_us").Read(PromptCondition.Read);
        Community = content.Table("community").Read(PromptCondition.Read);
    }

    /// <summary>When the player is asked to rate the game.</summary>
    public IReadOnlyList<PromptCondition> RateUs { get; }

    /// <summary>When the player is invited to the community.</summary>
    public IReadOnlyList<PromptCondition> Community { get; }

    public static PromptConfigData Load(Content content) => new(content);
}
