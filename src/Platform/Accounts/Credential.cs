namespace Platform;

/// <summary>A provider's proof that the player owns an account. ToString keeps the token out of the log.</summary>
public sealed record Credential(string ProviderId, string Token)
{
    public override string ToString() => ProviderId;
}
