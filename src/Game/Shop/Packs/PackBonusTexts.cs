using Shop;

namespace PlayerData;

/// <summary>The texts for all permanent bonuses of packs. Each feature adds its own in a part of this class.</summary>
public sealed partial class PackBonusTexts : Registry<PackBonusText>
{
    /// <summary>Returns the text for a permanent bonus, or an empty text for anything else in a pack.</summary>
    public static string GetText(ResourceType type) => Singleton.Of<PackBonusTexts>().Entries.Find(bonus => bonus.Type == type) is { } found
        ? Text($"pack_line_{type}", found.Amount())
        : "";
}
