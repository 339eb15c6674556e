namespace IAP;

/// <summary>What the player paid for.</summary>
public sealed class PlayerPaymentCollection : BasePlayerComponent
{
    /// <summary>The last payments that were handed out, so that none is twice.</summary>
    public List<string> Delivered { get; } = [];

    /// <summary>The player has bought something, whatever it was.</summary>
    public bool HasBought { get; set; }

    /// <summary>Documents about purchases that failed, which the cloud has not taken yet.</summary>
    public List<string> Notes { get; } = [];

    protected override void Describe(SavedFields fields)
    {
        fields.Values("delivered", Delivered);
        HasBought = fields.Value("has_bought", HasBought);
        fields.OnDevice.Values("notes", Notes);
    }
}
