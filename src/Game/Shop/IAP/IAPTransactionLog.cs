/*
 * Collects what is known about a failed purchase into one flat dictionary with string keys, the
 * form that PaymentService.SendReport takes, stores as JSON and sends to the cloud as one
 * document. The values come from the product, the player's account, the price table and the
 * platform.
 */
using Platform;

namespace IAP;

/// <summary>Builds the report to the developers about a failed purchase.</summary>
internal static class IAPTransactionLog
{
    public static Dictionary<string, object?> MakeReport(int logicCode, StoreProduct product, string reason)
    {
        var player = PlayerService.PlayerAuthService;
        // The "_id" is made once here and saved with the report. PaymentService names the cloud
        // document after it, so a repeated attempt writes to the same document and doesn't add a
        // second one.
        return new Dictionary<string, object?>
        {
            ["_id"] = Guid.NewGuid().ToString(),
            ["logic_code"] = (long)logicCode,
            ["log_created_time"] = TimeService.CurrentTime,
            ["player_id"] = player.GetPlayerId(),
            ["player_created_time"] = player.GetRegisterTime(),
            ["appsflyer_id"] = PlatformServices.Current.Attribution.InstallationId,
            ["product_id"] = product.Definition.Id,
            ["store_id"] = product.Definition.StoreSpecificId,
            ["product_value"] = (double)Singleton.Of<IAPService>().GetBasePriceFromCsv(product.Definition.Id),
            ["localized_price"] = (double)product.LocalizedPrice,
            ["currency_code"] = product.IsoCurrencyCode,
            ["transaction_id"] = product.TransactionId,
            ["apple_original_transaction_id"] = "",
            ["apple_product_is_restored"] = false,
            ["receipt"] = product.Receipt,
            ["os"] = PlatformServices.Current.DeviceModel,
            ["reason"] = reason,
            ["purchase_date"] = TimeService.CurrentTime,
        };
    }
}
