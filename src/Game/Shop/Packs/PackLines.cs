using Shop;

namespace PlayerData;

/// <summary>What the cards of packs say of all that is given for good. Each feature adds its own in a part of this class.</summary>
public sealed partial class PackLines : Registry<PackLine>
{
    /// <summary>The line of one of them, or an empty text for what a pack holds otherwise.</summary>
    public static string Read(ResourceType type) => Singleton.Of<PackLines>().Entries.Find(line => line.Type == type) is { } found
        ? Text($"pack_line_{type}", found.Amount())
        : "";
}
