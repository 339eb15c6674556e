namespace Utils;

/// <summary>A description with phrases to tap.</summary>
/// <param name="Id">The described item, handed back on a tap.</param>
/// <param name="Content">The text; its clickable phrases stand in colour tags.</param>
/// <param name="TextClickableMapping">The clickable phrases and the number that each hands back.</param>
public readonly record struct ClickableTextDescriptionMessage(
    int Id, string? Content, IReadOnlyDictionary<string, int>? TextClickableMapping);
