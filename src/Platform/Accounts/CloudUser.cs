using System.Text.Json.Serialization;

namespace Platform;

/// <summary>
/// A user of the cloud. A user without linked accounts is a guest, who can sign in only on this device.
/// </summary>
public sealed record CloudUser(string UserId, string DisplayName, string Email, IReadOnlyList<UserProvider> Providers)
{
    [JsonIgnore]
    public bool IsAnonymous => Providers.Count == 0;
}

/// <summary>An account with a sign-in provider that is linked to a user.</summary>
public sealed record UserProvider(string ProviderId, string Token, string Name, string Email)
{
    public override string ToString() => ProviderId;
}
