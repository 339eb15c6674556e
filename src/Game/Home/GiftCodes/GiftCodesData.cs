using System.Text.Json;

namespace GiftCodeClient;

/// <summary>The gift codes of the simulated game server, with answers like those of a real server.</summary>
public sealed class GiftCodesData : IConfigData<GiftCodesData>
{
    private GiftCodesData(Content content) => Gifts = content.ReadTable("gift_codes").Read(Read)
        .ToDictionary(static row => row.Code.ToUpperInvariant(), static row => JsonSerializer.Serialize(row.Gift));

    /// <summary>The gifts in JSON, by their codes in upper case.</summary>
    public IReadOnlyDictionary<string, string> Gifts { get; }

    public static GiftCodesData Load(Content content) => new(content);

    private static (string Code, GiftCodeMessage Gift) Read(TableRow row) => (row.Key("code").Text, new GiftCodeMessage
    {
        Rewards =
        [
            .. row["rewards"].List(ResourceItem.Read).Select(static reward => new GiftCodeItem(
                reward.ResourceType, reward.ResourceId, reward.ResourceBigNumber.GetValueInDouble())),
        ],
    });
}
