namespace IAP;

/// <summary>Hands out what products of one type stand for.</summary>
public sealed class ProductReceiver
{
    /// <param name="type">The type.</param>
    /// <param name="grant">
    /// Gives a product to the player by its game id, all of it before it returns: what is given later may be lost, or
    /// given again. Answers false if it gave nothing; the payment then stays open.
    /// </param>
    public ProductReceiver(IAPProductType type, Func<string, bool> grant)
    {
        Grant = grant;
        Singleton.Of<Dictionary<IAPProductType, ProductReceiver>>().Add(type, this);
    }

    public Func<string, bool> Grant { get; }
}
