namespace Prompts;

/// <summary>A condition for a <see cref="PromptService{T}"/> to ask the player, once.</summary>
/// <param name="Id">The id under which the condition is saved once the player was asked.</param>
/// <param name="Type">The kind of progress that is needed.</param>
/// <param name="Value">The stage, quest or time that must be reached.</param>
public sealed record PromptCondition(int Id, PromptConditionType Type, int Value)
{
    public static PromptCondition Read(TableRow row) =>
        new(row.Key("id").Int, row["condition"].Enum<PromptConditionType>(), row["value"].Int);
}
