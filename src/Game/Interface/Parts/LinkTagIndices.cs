namespace Utils;

/// <summary>Where a phrase stands in a text, tags included.</summary>
/// <param name="StartIndex">Its first character.</param>
/// <param name="EndIndex">The place behind its last character.</param>
/// <param name="Context">The phrase.</param>
public readonly record struct LinkTagIndices(int StartIndex, int EndIndex, string Context);
