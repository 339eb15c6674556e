namespace BattlePass.Message;

/// <summary>Published when a quest of the season pass has progressed.</summary>
public readonly record struct BattlePassQuestUpdate(int Id);

/// <summary>Published when a quest of the season pass was claimed, after its experience is added.</summary>
public readonly record struct BpClaimQuest;

/// <summary>Published every second after the season is over, until the next one has begun.</summary>
public readonly record struct BpNewSeason;

/// <summary>Published when the premium track was bought, after the rewards of the pack are given.</summary>
public readonly record struct BpPurchasePremiumPack;

/// <summary>Published when the season pass offers another hero.</summary>
public readonly record struct BpSwapHero;
