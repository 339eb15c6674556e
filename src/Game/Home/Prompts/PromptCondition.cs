namespace Prompts;

/// <summary>A condition after which the game asks the player for something, once.</summary>
/// <param name="Id">The id under which it is saved.</param>
/// <param name="Type">The kind of progress that is needed.</param>
/// <param name="Value">How much of it.</param>
public sealed record PromptCondition(int Id, PromptConditionType Type, int Value)
{
    public static PromptCondition Read(TableRow row) =>
        new(row.Key("id").Int, row["condition"].Enum<PromptConditionType>(), row["value"].Int);
}
