namespace IAP;

/// <summary>Who hands out which type of product. Each feature adds its own in a part of this class.</summary>
public sealed partial class ProductReceivers
{
    /// <summary>Who hands out a type, or none: then it is not sold.</summary>
    public static ProductReceiver? Find(IAPProductType type)
    {
        // Each makes itself known when it is made, and all are made with this.
        _ = Singleton.Of<ProductReceivers>();
        return Singleton.Of<Dictionary<IAPProductType, ProductReceiver>>().GetValueOrDefault(type);
    }
}
