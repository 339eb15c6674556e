namespace Prompts;

/// <summary>When the game asks for something itself.</summary>
public sealed class PromptConfigData : IConfigData<PromptConfigData>
{
    private PromptConfigData(Content content)
    {
        RateUs = content.Table("rate_us").Read(PromptCondition.Read);
        Community = content.Table("community").Read(PromptCondition.Read);
    }

    /// <summary>When it asks for stars.</summary>
    public IReadOnlyList<PromptCondition> RateUs { get; }

    /// <summary>When it invites to the campfire.</summary>
    public IReadOnlyList<PromptCondition> Community { get; }

    public static PromptConfigData Load(Content content) => new(content);
}
