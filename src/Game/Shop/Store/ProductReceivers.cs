namespace IAP;

/// <summary>Who hands out which type of product. Each feature adds its own in a part of this class.</summary>
public sealed partial class ProductReceivers : Registry<ProductReceiver>
{
    /// <summary>Who hands out a type, or none: then it is not sold.</summary>
    public static ProductReceiver? Find(IAPProductType type) =>
        Singleton.Of<ProductReceivers>().Entries.SingleOrDefault(receiver => receiver.Type == type);
}
