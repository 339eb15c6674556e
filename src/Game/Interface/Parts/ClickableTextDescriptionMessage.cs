namespace Utils;

/// <summary>A description for a <see cref="ClickableText"/>.</summary>
/// <param name="Id">The id of the described item, which a click on a phrase passes on.</param>
/// <param name="Content">The text, with colour tags around its clickable phrases.</param>
/// <param name="TextClickableMapping">The clickable phrases, and the number that a click on each passes on.</param>
public readonly record struct ClickableTextDescriptionMessage(
    int Id, string? Content, IReadOnlyDictionary<string, int>? TextClickableMapping);
