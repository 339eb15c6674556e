namespace Treasures;

/// <summary>The names and pictures of the kinds of relics or artifacts.</summary>
/// <param name="GetName">Returns the name of a kind.</param>
/// <param name="GetDescription">Returns a short description of a kind.</param>
/// <param name="GetEmptyPicture">Returns the picture of the empty slot of a kind.</param>
public sealed record TreasureKinds(Func<int, string> GetName, Func<int, string> GetDescription, Func<int, string> GetEmptyPicture);
