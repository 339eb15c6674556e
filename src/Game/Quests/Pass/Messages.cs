namespace BattlePass.Message;

/// <summary>A quest of the season pass has come further.</summary>
public readonly record struct BattlePassQuestUpdate(int Id);

/// <summary>A quest of the season pass was claimed. Published once its experience is saved.</summary>
public readonly record struct BpClaimQuest;

/// <summary>The season is over. Published every second until the new one has begun.</summary>
public readonly record struct BpNewSeason;

/// <summary>The premium track was bought. Published once granted, shown and saved.</summary>
public readonly record struct BpPurchasePremiumPack;

/// <summary>The season pass offers another hero. Published once saved.</summary>
public readonly record struct BpSwapHero;
