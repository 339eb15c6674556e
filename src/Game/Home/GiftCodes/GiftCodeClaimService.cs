using System.Text.Json;
using Authentication;
using FirebaseBackend;
using Gameplay.Campaign;
using IAP;
using Login;
using Platform;
using Tracking;

namespace GiftCodeClient;

/// <summary>Claims gift codes. Two secret codes turn the cheats on and off, and hide the interface.</summary>
public sealed class GiftCodeClaimService
{
    public GiftCodeClaimService() => PlatformServices.Current.GameServer.GiftCodes =
        Singleton.Of<LoadResourceService>().LoadCsv<GiftCodesData>().Gifts;

    /// <summary>Claims a code. The result is success once the player has the gift.</summary>
    public async Task<ResultCode> ClaimGiftCode(string giftCode)
    {
        var settings = PlatformServices.Current.Settings;
        if (giftCode.Length == 0)
        {
            return MakeResult(LogicCode.GIFT_CODE_IS_EMPTY);
        }

        if (IsSecretCode(giftCode, settings.CheatCode))
        {
            PlayerService.ChangeCheatStatus();
            UIService.ShowToastNotification(PlayerService.IsCheating ? "Cheat ACTIVE" : "Cheat NOT ACTIVE");
            return new ResultCode();
        }

        if (IsSecretCode(giftCode, settings.TurnOffUiCode))
        {
            MessengerExtension.Pub(MessageId.turn_off_hub_ui);
            return new ResultCode();
        }

        if (!UtilityGame.CheckInternetConnection())
        {
            return MakeResult(LogicCode.NEED_CONNECT_INTERNET);
        }

        var playerId = PlayerService.PlayerAuthService.GetPlayerId();
        if (playerId.Length == 0)
        {
            // Players who have never been online have no account yet. Their saved profile gets the id of the new
            // account at the next start.
            await Singleton.Of<LoginService>().Login(AuthMethod.LOGIN_GUEST);
            playerId = Singleton.Of<FirebaseService>().GetPlayerId();
        }

        // The server expects this type from the game on every system.
        var outbound = new GiftCodeOutbound(AuthProvider.ANDROID_DEVICE, playerId, giftCode);
        return HandleAnswer(outbound, await GiftCodeService.ClaimGiftCode(outbound));
    }

    /// <summary>
    /// Gives the player the rewards and the store pack of a gift, or nothing at all if one of them cannot be given.
    /// </summary>
    public static ResultCode AddGiftCodeReward(GiftCodeMessage gift)
    {
        var rewards = gift.GetRewards().ToList();
        if (rewards.Count == 0 && string.IsNullOrEmpty(gift.IAPPack) && gift.CampaignStageReward == 0)
        {
            return MakeResult(LogicCode.GIFT_CODE_REWARD_IS_EMPTY);
        }

        if (!rewards.TrueForAll(static reward => reward.ResourceBigNumber.IsGreaterThanZero() && ResourceService.CanAdd(reward)))
        {
            return MakeResult(LogicCode.GIFT_CODE_REWARD_IS_EMPTY);
        }

        // The store pack comes first, because only this part of the gift can still be refused.
        if (!string.IsNullOrEmpty(gift.IAPPack) && !Singleton.Of<IAPService>().GiftCodeIAPPack(gift.IAPPack))
        {
            return MakeResult(LogicCode.GIFT_CODE_REWARD_IS_EMPTY);
        }

        var campaign = PlayerService.CampaignService;
        if (gift.CampaignStageReward > campaign.GetMaxStage() && CampaignHelper.IsStage(gift.CampaignStageReward))
        {
            campaign.CheatState(gift.CampaignStageReward);
        }

        return ResourceService.Give(rewards, EarnSource.gift_code, null, ResourceFromType.normal);
    }

    /// <summary>
    /// Gives the player the gift from the server's answer, unless it was delivered before, and only the confirmation
    /// did not reach the server.
    /// </summary>
    private static ResultCode HandleAnswer(GiftCodeOutbound outbound, GiftCodeInbound answer)
    {
        var payments = PlayerService.PaymentService;
        if (answer.Claim is not null && payments.IsDelivered(answer.Claim))
        {
            SaveAndConfirm(outbound, answer).Forget();
            answer = new GiftCodeInbound((int)GiftCodeLogicCode.GIFT_CODE_IS_ALREADY_USED);
        }

        var result = OnClaimGiftCode(answer.Code, answer.Data);
        var isGiven = result.LogicCode == LogicCode.SUCCESS;
        if (isGiven && answer.Claim is not null)
        {
            payments.SetDelivered(answer.Claim);
        }

        if (isGiven || (GiftCodeLogicCode)answer.Code is GiftCodeLogicCode.GIFT_CODE_IS_ALREADY_USED
            or GiftCodeLogicCode.GIFT_CODE_IS_EXPIRED or GiftCodeLogicCode.GIFT_CODE_NOT_FOUND)
        {
            WorldMessenger.Pub(new GiftCodeUsed(outbound.Code));
        }

        if (isGiven)
        {
            SaveAndConfirm(outbound, answer).Forget();
        }

        return result;
    }

    /// <summary>Saves the gift and the id of its claim. Then confirms the claim if the server waits for that.</summary>
    private static async Task SaveAndConfirm(GiftCodeOutbound outbound, GiftCodeInbound answer)
    {
        if (await Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true) && answer.Claim is not null)
        {
            await GiftCodeService.ConfirmSaved(outbound);
        }
    }

    private static ResultCode OnClaimGiftCode(int logicCode, string? giftCodeData)
    {
        if (logicCode != (int)GiftCodeLogicCode.SUCCESS)
        {
            // A newer server may send reasons for a refusal that this version of the game does not know.
            var reasonCode = Enum.IsDefined((GiftCodeLogicCode)logicCode) ? logicCode : (int)GiftCodeLogicCode.GIFT_CODE_INVALID;
            return new ResultCode { ReasonKey = string.Format(null, LocalizeConstant.GIFT_CODE_ERROR, reasonCode) }
                .WithLogicCode(LogicCode.GIFT_CODE_LOGIC_CODE_FAIL);
        }

        return ReadGift(giftCodeData) is { } gift ? AddGiftCodeReward(gift) : MakeResult(LogicCode.GIFT_CODE_REWARD_IS_EMPTY);
    }

    private static GiftCodeMessage? ReadGift(string? data)
    {
        try
        {
            return string.IsNullOrEmpty(data) ? null : JsonSerializer.Deserialize<GiftCodeMessage>(data);
        }
        catch (JsonException error)
        {
            Log.Error("[GIFT CODE] The gift cannot be read", error);
            return null;
        }
    }

    // An empty text in the settings means that there is no such code, so it must not match an empty input.
    private static bool IsSecretCode(string input, string secretCode) =>
        secretCode.Length > 0 && input.Equals(secretCode, StringComparison.OrdinalIgnoreCase);

    private static ResultCode MakeResult(int logicCode) => new ResultCode().WithLogicCode(logicCode);
}
