namespace EventLetter;

/// <summary>The event in which letters fall in the dungeons.</summary>
public sealed class EventLetterService
{
    /// <summary>The letters that fall in one won dungeon. There is no such event yet.</summary>
    public IReadOnlyList<ResourceItem> GetDropLetters() => [];
}
