namespace Localize;

/// <summary>The texts of the letter event.</summary>
public static partial class LocalizeConstant
{
    public const string EVENT_LETTERS = "event_letters";
    public const string EVENT_PRIZES = "event_prizes";
    public const string EVENT_LETTER_HINT = "event_letter_hint";
    public const string EVENT_LETTER_WORD_DES = "event_letter_word_des";
    public const string EVENT_LETTER_NO_TICKET = "event_letter_no_ticket";
    public const string TO_DUNGEONS = "to_dungeons";
    public const string DRAW = "draw";
}
