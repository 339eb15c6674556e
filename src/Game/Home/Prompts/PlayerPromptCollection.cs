namespace Prompts;

/// <summary>What the player was asked by a <see cref="PromptService{T}"/>, and whether there was an answer.</summary>
/// <param name="triggeredKey">The key under which <see cref="TriggeredConditions"/> is saved.</param>
/// <param name="answeredKey">The key under which <see cref="IsAnswered"/> is saved.</param>
public abstract class PlayerPromptCollection(string triggeredKey, string answeredKey) : BasePlayerComponent
{
    /// <summary>The ids of the conditions after which the player was asked already.</summary>
    public List<int> TriggeredConditions { get; } = [];

    /// <summary>Whether the player has answered, and is never asked again.</summary>
    public bool IsAnswered { get; set; }

    protected override void Describe(SavedFields fields)
    {
        fields.Values(triggeredKey, TriggeredConditions);
        IsAnswered = fields.Value(answeredKey, IsAnswered);
    }
}

/// <summary>What the player was asked about rating the game.</summary>
public sealed class PlayerRateUsCollection() : PlayerPromptCollection("TRIGGERED_CONDITION", "is_rated");

/// <summary>What the player was asked about joining the community.</summary>
public sealed class PlayerCommunityCollection() : PlayerPromptCollection("TRIGGER_CONDITION", "is_showed");
