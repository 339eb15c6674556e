using Shop;

namespace PlayerData;

/// <summary>The texts for all permanent bonuses of packs. Each feature adds its own in a part of this class.</summary>
public sealed partial class PackLines : Registry<PackLine>
{
    /// <summary>Returns the text for a permanent bonus, or an empty text for anything else in a pack.</summary>
    public static string Read(ResourceType type) => Singleton.Of<PackLines>().Entries.Find(line => line.Type == type) is { } found
        ? Text($"pack_line_{type}", found.Amount())
        : "";
}
