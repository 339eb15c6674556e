namespace WorldLand.Message;

/// <summary>A land was unlocked. Published after saving.</summary>
public readonly record struct UnlockNewLand(int LandId);

/// <summary>A land has reached a new level. Published after payment and saving. The quests handle it first.</summary>
public readonly record struct LandEnhanceMessage(int LandId);

/// <summary>A hero was sent to live on a land. Published after saving.</summary>
public readonly record struct LandBindingHero;

/// <summary>A hero was selected for a land, but not yet sent there. Published by the window with the heroes.</summary>
public readonly record struct LandChangeHeroBinding;

/// <summary>
/// Soul has gathered on these lands. Published by the land service after saving, at the end of a round in which at
/// least one land has changed.
/// </summary>
public readonly record struct LandUpdateIdleSoul(IReadOnlyList<int> LandChanges);

/// <summary>The soul of one land was collected. Published after <see cref="WorldExpReceive"/>.</summary>
public readonly record struct ClaimLand(int LandId);

/// <summary>The soul of all lands was collected. Published after <see cref="WorldExpReceive"/>.</summary>
public readonly record struct ClaimAllLand;

/// <summary>The player got world experience, which may have raised the world's level. Published after saving.</summary>
public readonly record struct WorldExpReceive;

/// <summary>The pack was bought, with which the lands earn more and can hold more. Published after saving.</summary>
public readonly record struct WorldLandPackBought;
