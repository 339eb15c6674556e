using System.Globalization;
using Core.Toolkit.Hash;

namespace GiftCodeClient;

/// <summary>A player asks for what a gift code brings.</summary>
/// <param name="Provider">The kind of account.</param>
/// <param name="Token">Whose account it is.</param>
/// <param name="Code">The code as it is sent.</param>
public sealed record GiftCodeOutbound(AuthProvider Provider, string Token, string Code)
{
    /// <summary>When it was asked, in Unix seconds by the device's own clock.</summary>
    public long CreateTime { get; } = Game.Current.Options.Now().TimeInSeconds();

    public bool IsValid() => Token.Length > 0 && Code.Length > 0;

    /// <summary>What is signed. Here the code stands in capitals, in whatever letters it was typed.</summary>
    public string GetSignature(int gameId) => string.Create(
        CultureInfo.InvariantCulture, $"{(int)Provider}{Token}{Code.Trim().ToUpperInvariant()}{gameId}{CreateTime}");

    public string CreateHash(string secret, int gameId) => HashService.Hash(GetSignature(gameId) + secret);
}
