namespace Prompts;

/// <summary>A moment at which the game asks for something, once.</summary>
/// <param name="Id">The number under which it is saved.</param>
/// <param name="Type">What must have happened.</param>
/// <param name="Value">How far.</param>
public sealed record PromptCondition(int Id, PromptConditionType Type, int Value)
{
    public static PromptCondition Read(TableRow row) =>
        new(row.Key("id").Int, row["condition"].Enum<PromptConditionType>(), row["value"].Int);
}
