using System.Text.Json.Serialization;

namespace Platform;

/// <summary>A user of the cloud. One without providers is a guest and lives on this device only.</summary>
public sealed record CloudUser(string UserId, string DisplayName, string Email, IReadOnlyList<UserProvider> Providers)
{
    [JsonIgnore]
    public bool IsAnonymous => Providers.Count == 0;
}

/// <summary>An account of a sign-in provider that a user is bound to.</summary>
public sealed record UserProvider(string ProviderId, string Token, string Name, string Email)
{
    public override string ToString() => ProviderId;
}
