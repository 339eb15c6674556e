namespace Utils;

/// <summary>The position of a phrase in a text with tags. The tags count as characters.</summary>
/// <param name="StartIndex">The index of its first character.</param>
/// <param name="EndIndex">The index after its last character.</param>
/// <param name="Context">The phrase.</param>
public readonly record struct LinkTagIndices(int StartIndex, int EndIndex, string Context);
