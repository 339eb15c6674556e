namespace Mail;

/// <summary>How a letter is answered.</summary>
public enum MailType
{
    ad = 0,
    receive = 1,

    /// <summary>It shows a gift that comes by another way.</summary>
    read_reward = 2,
    read_only = 3,
}
