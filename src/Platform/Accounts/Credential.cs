namespace Platform;

/// <summary>A provider's word that the player owns one of its accounts. The token is never logged.</summary>
public sealed record Credential(string ProviderId, string Token)
{
    public override string ToString() => ProviderId;
}
