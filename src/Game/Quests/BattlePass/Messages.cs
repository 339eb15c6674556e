namespace BattlePass.Message;

/// <summary>Published when a quest of the battle pass has progressed.</summary>
public readonly record struct BattlePassQuestUpdate(int Id);

/// <summary>Published when a quest of the battle pass was claimed, after its experience was added.</summary>
public readonly record struct BpClaimQuest;

/// <summary>
/// Published when a season of the battle pass has ended and the next one can begin. <see cref="BattlePassService"/>
/// begins it then. Repeated with each tick until it has begun.
/// </summary>
public readonly record struct BpNewSeason;

/// <summary>
/// Published when the premium track of the battle pass was bought, after the rewards of the pack were given.
/// </summary>
public readonly record struct BpPurchasePremiumPack;

/// <summary>Published when the battle pass offers another hero.</summary>
public readonly record struct BpSwapHero;
