namespace Treasures;

/// <summary>How treasures are sold.</summary>
/// <param name="GetLockReason">
/// Returns why a treasure isn't for sale yet, or "". A kind is locked for as long as its first treasure is.
/// </param>
/// <param name="GetPrice">Returns the price of a treasure.</param>
/// <param name="Buy">Buys a treasure, or returns why that isn't possible.</param>
/// <param name="Bought">Called after a purchase, to show the new treasure.</param>
public sealed record TreasureShop(
    Func<int, string> GetLockReason, Func<int, BigNumber> GetPrice, Func<int, ResultCode> Buy, Action<int> Bought);
