namespace Treasures;

/// <summary>The names and pictures of the kinds of relics or artifacts.</summary>
/// <param name="GetName">The name of a kind.</param>
/// <param name="GetDescription">A line about it.</param>
/// <param name="EmptyPicture">The picture of the empty slot of a kind.</param>
public sealed record TreasureKinds(Func<int, string> GetName, Func<int, string> GetDescription, Func<int, string> EmptyPicture);
