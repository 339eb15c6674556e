namespace IAP;

/// <summary>The receivers of all types of products. Each feature adds its own in a part of this class.</summary>
public sealed partial class ProductReceivers : Registry<ProductReceiver>
{
    /// <summary>Returns the receiver of a type, or null. Products without a receiver are not sold.</summary>
    public static ProductReceiver? Find(IAPProductType type) =>
        Singleton.Of<ProductReceivers>().Entries.SingleOrDefault(receiver => receiver.Type == type);
}
