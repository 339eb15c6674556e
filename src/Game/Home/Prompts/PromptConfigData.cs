namespace Prompts;

/// <summary>The conditions for asking the player to rate the game and to join the community.</summary>
public sealed class PromptConfigData : IConfigData<PromptConfigData>
{
    private PromptConfigData(Content content)
    {
        RateUsConditions = content.ReadTable("rate_us").Read(PromptCondition.Read);
        CommunityConditions = content.ReadTable("community").Read(PromptCondition.Read);
    }

    /// <summary>When the player is asked to rate the game.</summary>
    public IReadOnlyList<PromptCondition> RateUsConditions { get; }

    /// <summary>When the player is invited to the community.</summary>
    public IReadOnlyList<PromptCondition> CommunityConditions { get; }

    public static PromptConfigData Load(Content content) => new(content);
}
