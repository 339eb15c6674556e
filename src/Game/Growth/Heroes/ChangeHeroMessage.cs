/// <summary>
/// Another hero goes to battle. Published by the hero service once it is saved. The hero's stats listen at order 99 and
/// are right for everyone else; the campaign's battle follows at 1, all others at 0.
/// </summary>
public readonly record struct ChangeHeroMessage(int HeroTo);
