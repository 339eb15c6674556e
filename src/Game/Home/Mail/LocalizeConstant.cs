namespace Localize;

/// <summary>The texts of the mailbox.</summary>
public static partial class LocalizeConstant
{
    public const string MAIL_EMPTY_TITLE = "mail_empty_title";
    public const string MAIL_EMPTY_DES = "mail_empty_des";
    public const string MAIL_OFFLINE_TITLE = "mail_offline_title";
    public const string MAIL_OFFLINE_DES = "mail_offline_des";
}
