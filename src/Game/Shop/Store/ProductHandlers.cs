namespace IAP;

/// <summary>The receivers of all types of products. Each feature adds its own in a part of this class.</summary>
public sealed partial class ProductHandlers : Registry<ProductHandler>
{
    /// <summary>Returns the receiver of a type, or null. Products without a receiver are not sold.</summary>
    public static ProductHandler? Find(IAPProductType type) =>
        Singleton.Of<ProductHandlers>().Entries.SingleOrDefault(handler => handler.Type == type);
}
