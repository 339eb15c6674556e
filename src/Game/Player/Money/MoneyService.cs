using Money.Message;
using Tracking;

namespace Money;

/// <summary>
/// The player's currencies. After each change, the <see cref="MoneyType"/> is published as a message.
/// </summary>
public sealed class MoneyService() : PlayerServiceBase<PlayerMoneyCollection>(Saved.MoneyCollection)
{
    public BigNumber GetMoney(MoneyType type) => Collection.GetMoney(type);

    public bool IsHaveEnoughMoney(MoneyType type, BigNumber value) => GetMoney(type) >= value;

    public bool IsHaveEnoughMoney(MoneyType type, int value) =>
        IsHaveEnoughMoney(type, new BigNumber(UnitType.normal, value));

    public void AddMoney(MoneyType type, BigNumber value)
    {
        SetMoney(type, GetMoney(type) + value);
        WorldMessenger.Pub(new MoneyEarnMessage(type, value));
    }

    public void AddMoney(MoneyType type, int number) => AddMoney(type, new BigNumber(UnitType.normal, number));

    /// <summary>Adds several currencies without publishing a <see cref="MoneyEarnMessage"/>.</summary>
    public void AddMoneys(IReadOnlyDictionary<MoneyType, BigNumber> moneys)
    {
        foreach (var (type, value) in moneys)
        {
            Collection.SetMoney(type, GetMoney(type) + value);
        }

        SavePlayerCollection();
        foreach (var type in moneys.Keys)
        {
            WorldMessenger.Pub(type);
        }
    }

    /// <summary>Adds the same number of keys for each dungeon.</summary>
    public void AddAllDungeonKey(BigNumber value) => AddMoneys(new Dictionary<MoneyType, BigNumber>
    {
        [MoneyType.dungeon_gold_key] = value,
        [MoneyType.dungeon_gem_key] = value,
        [MoneyType.dungeon_relic_key] = value,
        [MoneyType.dungeon_trait_key] = value,
        [MoneyType.dungeon_ring_key] = value,
    });

    /// <summary>
    /// Subtracts a price and reports it. Callers check <see cref="IsHaveEnoughMoney(MoneyType, BigNumber)"/> first: a
    /// price above the balance leaves zero.
    /// </summary>
    public void SubMoney(MoneyType type, BigNumber value, SpendSource spendSource, string sourceId)
    {
        SetMoney(type, GetMoney(type) - value);
        WorldMessenger.Pub(new MoneySpendMessage(type, value));
        if (spendSource != SpendSource.none)
        {
            FirebaseResourceTracker.LogSpendResource(
                new ResourceItem(ResourceType.money, (int)type, value), spendSource, sourceId);
        }
    }

    /// <summary>Replaces a balance. It counts neither as earned nor as spent.</summary>
    public void SetMoney(MoneyType type, BigNumber value)
    {
        Collection.SetMoney(type, value);
        SavePlayerCollection();
        WorldMessenger.Pub(type);
    }
}
