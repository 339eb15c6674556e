namespace UI;

/// <summary>Heroes to choose from.</summary>
/// <param name="HeroSelected">The one that is chosen now; below 1 for none.</param>
/// <param name="PoolHeroes">Those to choose from, in this order.</param>
/// <param name="CallbackSwap">Called with the chosen one after the window has closed.</param>
public sealed record ModalSwapHeroData(int HeroSelected, IReadOnlyList<int> PoolHeroes, Action<int> CallbackSwap);
