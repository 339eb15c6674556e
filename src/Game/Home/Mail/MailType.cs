namespace Mail;

/// <summary>How the player claims the rewards of a letter.</summary>
public enum MailType
{
    ad = 0,
    receive = 1,

    /// <summary>The letter shows a reward that cannot be claimed in the mailbox.</summary>
    read_reward = 2,
    read_only = 3,
}
