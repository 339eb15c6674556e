namespace Treasures;

/// <summary>How the treasures of a family are sold.</summary>
/// <param name="WhyClosed">Why one is not sold yet, or an empty text. The first of a kind opens the kind.</param>
/// <param name="GetPrice">What one costs.</param>
/// <param name="Buy">Buys one, or answers why not.</param>
/// <param name="Bought">Told after that, to show it.</param>
public sealed record TreasureTrade(
    Func<int, string> WhyClosed, Func<int, BigNumber> GetPrice, Func<int, ResultCode> Buy, Action<int> Bought);
