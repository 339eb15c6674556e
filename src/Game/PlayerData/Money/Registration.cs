/*
 * Gives money its accessor on PlayerService and its saved collection, named "player_moneys".
 */
using Money;

namespace PlayerData;

public static partial class PlayerService
{
    public static MoneyService MoneyService => Get<MoneyService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerMoneyCollection> MoneyCollection { get; } = new("player_moneys");
}
