namespace Prompts;

/// <summary>The saved state of a <see cref="PromptService{T}"/>.</summary>
/// <param name="triggeredKey">The key under which <see cref="TriggeredConditions"/> is saved.</param>
/// <param name="answeredKey">The key under which <see cref="IsAnswered"/> is saved.</param>
public abstract class PlayerPromptCollection(string triggeredKey, string answeredKey) : BasePlayerComponent
{
    /// <summary>The ids of the conditions for which the player was already asked.</summary>
    public List<int> TriggeredConditions { get; } = [];

    /// <summary>Whether the player has answered the request. Then the game never asks again.</summary>
    public bool IsAnswered { get; set; }

    protected override void Describe(SavedFields fields)
    {
        fields.Values(triggeredKey, TriggeredConditions);
        IsAnswered = fields.Value(answeredKey, IsAnswered);
    }
}

/// <summary>The saved state of the request to rate the game.</summary>
public sealed class PlayerRateUsCollection() : PlayerPromptCollection("TRIGGERED_CONDITION", "is_rated");

/// <summary>The saved state of the invitation to the community.</summary>
public sealed class PlayerCommunityCollection() : PlayerPromptCollection("TRIGGER_CONDITION", "is_showed");
