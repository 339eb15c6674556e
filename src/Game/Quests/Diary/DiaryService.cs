namespace Diary;

/// <summary>Thirty days of small tasks.</summary>
public sealed class DiaryService
{
    /// <summary>Whether it runs.</summary>
    public bool IsOpenEvent() => false;
}
