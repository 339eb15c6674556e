namespace WorldLand.Message;

/// <summary>A land was unlocked.</summary>
public readonly record struct UnlockNewLand(int LandId);

/// <summary>A land has reached a new level, which the player has paid for. Quests handle this message first.</summary>
public readonly record struct LandEnhanceMessage(int LandId);

/// <summary>A hero was sent to live on a land.</summary>
public readonly record struct LandBindingHero;

/// <summary>
/// The player has selected a hero in <see cref="ModalHeroSelect"/>, but not yet sent that hero to a land.
/// </summary>
public readonly record struct LandChangeHeroBinding;

/// <summary>
/// Soul was added to these lands, or the ad bonus has ended, with which they could hold more. Published once a round at
/// most.
/// </summary>
public readonly record struct LandUpdateIdleSoul(IReadOnlyList<int> LandChanges);

/// <summary>The soul of one land was collected. Published after <see cref="WorldExpReceive"/>.</summary>
public readonly record struct ClaimLand(int LandId);

/// <summary>The soul of all lands was collected. Published after <see cref="WorldExpReceive"/>.</summary>
public readonly record struct ClaimAllLand;

/// <summary>The player got world experience, which may have raised the world's level.</summary>
public readonly record struct WorldExpReceive;

/// <summary>The player has bought the pack with which all lands earn more soul and can hold more.</summary>
public readonly record struct WorldLandPackBought;
