using System.Globalization;

namespace Localize;

/// <summary>A language of the texts, by its code, such as vi or zh-Hant.</summary>
public sealed record Locale(string Identifier)
{
    public CultureInfo Culture { get; } = CultureInfo.GetCultureInfo(Identifier);
}
