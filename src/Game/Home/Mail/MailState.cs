namespace Mail;

/// <summary>The state of a letter. A letter in the state "readed" still has an unused gift code.</summary>
public enum MailState
{
    not_read = 0,
    readed = 1,
    received = 2,
    expired = 3,
}
