namespace Localize;

/// <summary>The texts of the roulette.</summary>
public static partial class LocalizeConstant
{
    public const string FREE_SPIN = "free_spin";
    public const string NEW_SPINS_IN = "new_spins_in";
}
