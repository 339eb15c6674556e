namespace Mail;

/// <summary>What became of a letter.</summary>
public enum MailState
{
    not_read = 0,
    readed = 1,
    received = 2,
    expired = 3,
}
