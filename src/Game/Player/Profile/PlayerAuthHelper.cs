using System.Globalization;
using System.Text;
using FirebaseBackend;
using Platform;

namespace Authentication;

/// <summary>The rules for the names of players, and the profile of a new player.</summary>
public static class PlayerAuthHelper
{
    /// <summary>The longest name that a player can choose, in characters.</summary>
    public const int MaxNameLength = 12;

    // Characters that Unicode counts as letters or symbols although they are invisible.
    private const string InvisibleCharacters = "\u115F\u1160\u2800\u3164\uFFA0";
    private const int MaxAccentsPerCharacter = 3;
    private const int MinNameLength = 4;

    /// <summary>
    /// Whether a player can choose this name: all its characters are visible, and its length is right.
    /// </summary>
    public static bool IsValidName(string name) => IsReadable(name) && HasValidLength(name);

    /// <summary>
    /// Creates the profile of a new player, named after their account or else after the current time.
    /// </summary>
    public static PlayerAuthCollection CreateNewPlayerAuth()
    {
        var user = Singleton.Of<FirebaseService>().GetFirebaseUser();
        return new PlayerAuthCollection
        {
            PlayerId = user?.UserId ?? "",
            PlayerName = user is { DisplayName.Length: > 0 } && IsReadable(user.DisplayName)
                ? user.DisplayName
                : $"Player_{TimeService.CurrentTime.TimeInSeconds()}",
            Email = user?.Email ?? "",
            DeviceId = PlatformServices.Current.DeviceId,
            DeviceModel = PlatformServices.Current.DeviceModel,
        };
    }

    // Chinese characters count twice towards the minimum, as two of them say as much as about four letters.
    private static bool HasValidLength(string name)
    {
        var length = new StringInfo(name).LengthInTextElements;
        return length <= MaxNameLength && length + name.EnumerateRunes().Count(IsChinese) >= MinNameLength;
    }

    // Whether all characters are visible, and none breaks the line or has too many accents on it.
    private static bool IsReadable(string name)
    {
        var characters = StringInfo.GetTextElementEnumerator(name);
        while (characters.MoveNext())
        {
            if (!IsReadableCharacter(characters.GetTextElement()))
            {
                return false;
            }
        }

        return !string.IsNullOrWhiteSpace(name);
    }

    private static bool IsChinese(Rune character) =>
        character.Value is >= 0x3400 and <= 0x9FFF or >= 0xF900 and <= 0xFAFF or >= 0x20000 and <= 0x3FFFF;

    private static bool IsReadableCharacter(string character)
    {
        Rune[] runes = [.. character.EnumerateRunes()];

        // Invisible joiners are allowed in emoji, which need them to combine, and nowhere else.
        return Rune.GetUnicodeCategory(runes[0]) switch
        {
            UnicodeCategory.OtherSymbol => !InvisibleCharacters.Contains(character[0], StringComparison.Ordinal),
            UnicodeCategory.SpaceSeparator => character == " ",
            UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator
                or UnicodeCategory.ParagraphSeparator or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned
                or UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark or UnicodeCategory.SpacingCombiningMark => false,
            _ => runes.Length <= 1 + MaxAccentsPerCharacter && !InvisibleCharacters.Contains(character[0], StringComparison.Ordinal) &&
                Array.TrueForAll(runes, static rune => Rune.GetUnicodeCategory(rune) != UnicodeCategory.Format),
        };
    }
}
