using System.Globalization;
using Core.Toolkit.Hash;

namespace GiftCodeClient;

/// <summary>A request for the gift of a code.</summary>
/// <param name="Provider">The type of the player's account.</param>
/// <param name="Token">The id of the account.</param>
/// <param name="Code">The code as it is sent.</param>
public sealed record GiftCodeOutbound(AuthProvider Provider, string Token, string Code)
{
    /// <summary>The time of the request, in Unix seconds by the device's own clock.</summary>
    public long CreateTime { get; } = Game.Current.Options.Now().TimeInSeconds();

    public bool IsValid() => Token.Length > 0 && Code.Length > 0;

    /// <summary>Returns the text to sign. It contains the code in upper case, however it was typed.</summary>
    public string GetSignature(int gameId) => string.Create(
        CultureInfo.InvariantCulture, $"{(int)Provider}{Token}{Code.Trim().ToUpperInvariant()}{gameId}{CreateTime}");

    public string CreateHash(string secret, int gameId) => HashService.Hash(GetSignature(gameId) + secret);
}
