/*
 * Answers balance queries from the saved money collection, fetched once at construction; without a
 * saved copy it starts empty.
 */
using Foundation.Singletons;
using PlayerData;
using Resource;

namespace Money;

/// <summary>The player's currencies.</summary>
public sealed class MoneyService
{
    private readonly PlayerMoneyCollection collection =
        Singleton.Of<PlayerSaveLoadService>().MoneyCollection.GetSnapshot() ?? new PlayerMoneyCollection();

    public BigNumber GetMoney(MoneyType type) => collection.GetMoney(type);
}
