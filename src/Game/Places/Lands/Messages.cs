namespace WorldLand.Message;

/// <summary>A land is open. Published once saved.</summary>
public readonly record struct UnlockNewLand(int LandId);

/// <summary>A land has risen in level. Published once paid and saved; the quests hear it first.</summary>
public readonly record struct LandEnhanceMessage(int LandId);

/// <summary>A hero works on a land. Published once saved.</summary>
public readonly record struct LandBindingHero;

/// <summary>
/// A hero was picked for a land, but not yet sent there. Published by the view in which it was picked.
/// </summary>
public readonly record struct LandChangeHeroBinding;

/// <summary>
/// Soul has gathered on these lands. Published by the land service on its beat, only when there is any, and saved after
/// that.
/// </summary>
public readonly record struct LandUpdateIdleSoul(IReadOnlyList<int> LandChanges);

/// <summary>The soul of one land was taken. Published last, after the world experience it brought.</summary>
public readonly record struct ClaimLand(int LandId);

/// <summary>The soul of all lands was taken. Published last, after the world experience it brought.</summary>
public readonly record struct ClaimAllLand;

/// <summary>World experience came in and may have raised the world's level. Published once saved.</summary>
public readonly record struct WorldExpReceive;

/// <summary>The lands make more soul for good, and hold more. Published once saved.</summary>
public readonly record struct WorldLandPackBought;
