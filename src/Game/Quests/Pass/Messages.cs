namespace BattlePass.Message;

/// <summary>A quest of the battle pass has come further. Nobody says so this way so far.</summary>
public readonly record struct BattlePassQuestUpdate(int Id);

/// <summary>A quest of the battle pass was claimed. Published once its experience is saved.</summary>
public readonly record struct BpClaimQuest;

/// <summary>The season of the battle pass is over. Published every second until the new one has begun.</summary>
public readonly record struct BpNewSeason;

/// <summary>The premium track was bought. Published once granted, shown and saved.</summary>
public readonly record struct BpPurchasePremiumPack;

/// <summary>The battle pass offers another hero. Published once saved.</summary>
public readonly record struct BpSwapHero;
