namespace Gacha;

/// <summary>Summons by chance.</summary>
public sealed class GachaService
{
    /// <summary>How many things of a kind the player has ever summoned.</summary>
    public int GetNumberOfGacha(GachaType gachaType) => 0;
}
