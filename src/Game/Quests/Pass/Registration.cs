using BattlePass;

namespace PlayerData;

public static partial class PlayerService
{
    public static BattlePassService BattlePassService => Get<BattlePassService>();
}
