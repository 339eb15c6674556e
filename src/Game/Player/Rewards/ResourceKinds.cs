namespace PlayerData;

/// <summary>Who takes which type of reward. Each feature adds its own types in a part of this class.</summary>
public sealed partial class ResourceKinds : Registry<ResourceKind>
{
    public ResourceKind ItemRandom { get; } = new(ResourceType.item_random)
    {
        Open = static reward => Singleton.Of<ItemRandomService>()
            .RandomItems(((RarityEnum)reward.ResourceId, reward.ResourceBigNumber.GetValueInInteger())),
    };

    /// <summary>All of them, in the order of their types.</summary>
    public static IEnumerable<ResourceKind> All => Known.OrderBy(static kind => kind.ResourceType).ThenBy(static kind => kind.Id);

    private static IReadOnlyList<ResourceKind> Known => Singleton.Of<ResourceKinds>().Entries;

    /// <summary>What takes one id of a type, or none.</summary>
    public static ResourceKind? Find(ResourceType type, int id) =>
        Known.FirstOrDefault(kind => kind.ResourceType == type && kind.Id == id) ??
        Known.FirstOrDefault(kind => kind.ResourceType == type && kind.Id == ResourceKind.AnyId);
}
