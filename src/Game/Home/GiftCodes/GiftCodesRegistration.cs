using Cheat;
using GiftCodeClient;
using Platform;

namespace PlayerData;

public sealed partial class CheatTabs
{
    public CheatTab GiftCode { get; } = new(CheatTabType.gift_code, "Gift code", static row => row.Button(
        "Claim the test code",
        static () => Claim().Forget()));

    private static async Task Claim() => UIService.ShowResult(
        await Singleton.Of<GiftCodeClaimService>().ClaimGiftCode(PlatformServices.Current.Settings.TestGiftCode));
}
