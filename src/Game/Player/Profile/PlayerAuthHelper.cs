using System.Globalization;
using System.Text;
using FirebaseBackend;
using Platform;

namespace Authentication;

public static class PlayerAuthHelper
{
    /// <summary>The most signs that a chosen name has.</summary>
    public const int LongestName = 12;

    // Characters that Unicode counts as letters or symbols although they are invisible.
    private const string Blanks = "\u115F\u1160\u2800\u3164\uFFA0";
    private const int MostAccents = 3;
    private const int Shortest = 4;

    /// <summary>Whether players may choose a name: all of it can be seen, and its length is right.</summary>
    public static bool CanBeChosen(string name) => IsReadable(name) && HasGoodLength(name);

    /// <summary>The profile of a new player, named after their account or the moment.</summary>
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

    // A Chinese name says in two signs what others say in four.
    private static bool HasGoodLength(string name)
    {
        var length = new StringInfo(name).LengthInTextElements;
        return length <= LongestName && length + name.EnumerateRunes().Count(IsChinese) >= Shortest;
    }

    // Whether all of a name can be seen, and fits on a line.
    private static bool IsReadable(string name)
    {
        var signs = StringInfo.GetTextElementEnumerator(name);
        while (signs.MoveNext())
        {
            if (!IsReadableSign(signs.GetTextElement()))
            {
                return false;
            }
        }

        return !string.IsNullOrWhiteSpace(name);
    }

    private static bool IsChinese(Rune sign) =>
        sign.Value is >= 0x3400 and <= 0x9FFF or >= 0xF900 and <= 0xFAFF or >= 0x20000 and <= 0x3FFFF;

    private static bool IsReadableSign(string sign)
    {
        Rune[] parts = [.. sign.EnumerateRunes()];

        // Invisible joiners are allowed in emoji, which need them to combine, and nowhere else.
        return Rune.GetUnicodeCategory(parts[0]) switch
        {
            UnicodeCategory.OtherSymbol => !Blanks.Contains(sign[0], StringComparison.Ordinal),
            UnicodeCategory.SpaceSeparator => sign == " ",
            UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator
                or UnicodeCategory.ParagraphSeparator or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned
                or UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark or UnicodeCategory.SpacingCombiningMark => false,
            _ => parts.Length <= 1 + MostAccents && !Blanks.Contains(sign[0], StringComparison.Ordinal) &&
                Array.TrueForAll(parts, static part => Rune.GetUnicodeCategory(part) != UnicodeCategory.Format),
        };
    }
}
