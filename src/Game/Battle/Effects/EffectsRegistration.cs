/*
 * Gives access to the EffectService, looked up at each call.
 */
using Effect;

namespace PlayerData;

public static partial class PlayerService
{
    public static EffectService EffectService => Get<EffectService>();
}
