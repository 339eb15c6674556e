using Cheat;
using GiftCodeClient;
using Platform;

namespace PlayerData;

public sealed partial class CheatRows
{
    public CheatRowDefinition GiftCode { get; } = new(CheatRowType.gift_code, "Gift code", static row => row.AddButton(
        "Claim the test code",
        static () => Claim().Forget()));

    private static async Task Claim() => UIService.ShowResult(
        await Singleton.Of<GiftCodeClaimService>().ClaimGiftCode(PlatformServices.Current.Settings.TestGiftCode));
}
