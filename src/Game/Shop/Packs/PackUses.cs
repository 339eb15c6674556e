using Shop;

namespace PlayerData;

/// <summary>What features sell in the shop. Each adds the type of its packs in a part of this class.</summary>
public sealed partial class PackUses : Registry<PackUse>
{
    public PackUse Free { get; } = new(PackType.ad, static () => true);

    public PackUse Hero { get; } = new(PackType.hero, static () => PlayerService.ShopService.CanShowHeroPack());

    public PackUse SurpriseGift { get; } =
        new(PackType.surprise_gift, static () => PlayerService.ShopService.CanShowSurpriseGiftPack());

    /// <summary>Whether packs of a type are of use now; never those of a feature that is not there.</summary>
    public static bool IsOfUse(PackType type) =>
        type == PackType.none || Singleton.Of<PackUses>().Entries.Any(use => use.Type == type && use.IsOfUse());
}
