namespace PlayerData;

/// <summary>Who takes which type of reward. Each feature adds its own types in a part of this class.</summary>
public sealed partial class ResourceKinds
{
    public ResourceKind ItemRandom { get; } = new(ResourceType.item_random)
    {
        Open = static reward => Singleton.Of<ItemRandomService>()
            .RandomItems(((RarityEnum)reward.ResourceId, reward.ResourceBigNumber.GetValueInInteger())),
    };

    /// <summary>All of them, in the order of their types.</summary>
    public static IEnumerable<ResourceKind> All => Known.Values;

    private static SortedList<(ResourceType Type, int Id), ResourceKind> Known
    {
        get
        {
            // Each kind makes itself known when it is made, and all are made with this.
            _ = Singleton.Of<ResourceKinds>();
            return Singleton.Of<SortedList<(ResourceType Type, int Id), ResourceKind>>();
        }
    }

    /// <summary>What takes one id of a type, or none.</summary>
    public static ResourceKind? Find(ResourceType type, int id) =>
        Known.GetValueOrDefault((type, id)) ?? Known.GetValueOrDefault((type, ResourceKind.AnyId));
}
