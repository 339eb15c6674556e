namespace IAP;

/// <summary>The handlers of all types of products. Each feature adds its own in a part of this class.</summary>
public sealed partial class ProductHandlers : Registry<ProductHandler>
{
    /// <summary>Returns the handler of a type, or null. Products without a handler are not sold.</summary>
    public static ProductHandler? Find(IAPProductType type) =>
        Singleton.Of<ProductHandlers>().Entries.SingleOrDefault(handler => handler.Type == type);
}
