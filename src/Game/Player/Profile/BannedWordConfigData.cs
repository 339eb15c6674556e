namespace Settings;

/// <summary>Words that no player's name may contain, in upper or lower case.</summary>
public sealed class BannedWordConfigData : IConfigData<BannedWordConfigData>
{
    private BannedWordConfigData(IReadOnlyList<string> words) => BannedWords = words;

    public IReadOnlyList<string> BannedWords { get; }

    public static BannedWordConfigData Load(Content content) => new([.. content.ReadTable("banned_words")
        .Read(static row => row.Key("banned_word").Text).Where(static word => word.Length > 0)]);
}
