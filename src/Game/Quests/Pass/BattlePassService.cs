namespace BattlePass;

/// <summary>The pass of the season.</summary>
public sealed class BattlePassService
{
    /// <summary>Whether the premium track is the player's.</summary>
    public bool IsUnlockPremium() => false;

    /// <summary>Whether a hero waits along the pass of this season.</summary>
    public bool IsHeroInBattlePass(int heroId) => false;

    /// <summary>The product that opens the premium track; none while no pass is sold.</summary>
    public string GetFirstPremiumPack() => "";
}
