using Shop;

namespace PlayerData;

/// <summary>
/// The rules for when packs are of use. Each feature adds its own in a part of this class. Packs that are only offered
/// during a sale need none.
/// </summary>
public sealed partial class PackRules : Registry<PackRule>
{
    public PackRule Free { get; } = new(PackType.ad, static () => true);

    public PackRule Hero { get; } = new(PackType.hero, static () => PlayerService.ShopService.CanShowHeroPack());

    public PackRule SurpriseGift { get; } =
        new(PackType.surprise_gift, static () => PlayerService.ShopService.CanShowSurpriseGiftPack());

    /// <summary>
    /// Whether the rule for a pack's type is met. Always true for packs without a type, and never for a type that no feature
    /// has added.
    /// </summary>
    public static bool IsOfUse(ShopIAPCsv pack) => pack.PackType == PackType.none ||
        Singleton.Of<PackRules>().Entries.Any(rule => rule.Type == pack.PackType && rule.IsOfUse() &&
            (pack.ResetType != ShopResetType.none || !rule.IsOneTimePackOwned()));
}
