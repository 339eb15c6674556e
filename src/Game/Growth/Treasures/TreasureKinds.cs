namespace Treasures;

/// <summary>What the kinds of a family are called and how they look.</summary>
/// <param name="GetName">The name of a kind.</param>
/// <param name="GetDescription">A line about it.</param>
/// <param name="EmptyPicture">The picture of the place where one of it would be worn.</param>
public sealed record TreasureKinds(Func<int, string> GetName, Func<int, string> GetDescription, Func<int, string> EmptyPicture);
