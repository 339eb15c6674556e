namespace Prompts;

/// <summary>What the player was asked, and whether that is settled.</summary>
/// <param name="triggeredKey">The key under which the moments are saved.</param>
/// <param name="answeredKey">The key under which the end of all asking is saved.</param>
public abstract class PlayerPromptCollection(string triggeredKey, string answeredKey) : BasePlayerComponent
{
    /// <summary>The numbers of the moments at which the game has asked.</summary>
    public List<int> TriggeredConditions { get; } = [];

    /// <summary>Whether the game asks no more.</summary>
    public bool IsAnswered { get; set; }

    protected override void Describe(SavedFields fields)
    {
        fields.Values(triggeredKey, TriggeredConditions);
        IsAnswered = fields.Value(answeredKey, IsAnswered);
    }
}

/// <summary>Whether the player has given stars.</summary>
public sealed class PlayerRateUsCollection() : PlayerPromptCollection("TRIGGERED_CONDITION", "is_rated");

/// <summary>Whether the player has seen the way to the campfire.</summary>
public sealed class PlayerCommunityCollection() : PlayerPromptCollection("TRIGGER_CONDITION", "is_showed");
