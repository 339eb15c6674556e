namespace UI;

/// <summary>The arguments of <see cref="ModalSwapHero"/>.</summary>
/// <param name="HeroSelected">The id of the hero that is chosen now; below 1 for none.</param>
/// <param name="PoolHeroes">The ids of the heroes to choose from, in this order.</param>
/// <param name="CallbackSwap">Called with the id of the chosen hero after the modal has closed.</param>
public sealed record ModalSwapHeroData(int HeroSelected, IReadOnlyList<int> PoolHeroes, Action<int> CallbackSwap);
