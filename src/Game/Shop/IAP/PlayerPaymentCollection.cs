namespace IAP;

/// <summary>The saved data about the player's purchases.</summary>
public sealed class PlayerPaymentCollection : BasePlayerComponent
{
    /// <summary>The ids of the last payments and gift codes that were delivered, so that none is given twice.</summary>
    public List<string> DeliveredPaymentIds { get; } = [];

    /// <summary>Whether the player has ever received a product of the store, bought or by a gift code.</summary>
    public bool HasBought { get; set; }

    /// <summary>Reports about failed purchases, as JSON, which the cloud has not accepted yet.</summary>
    public List<string> FailureReports { get; } = [];

    protected override void Describe(SavedFields fields)
    {
        fields.Values("delivered", DeliveredPaymentIds);
        HasBought = fields.Value("has_bought", HasBought);
        fields.DeviceOnly.Values("notes", FailureReports);
    }
}
