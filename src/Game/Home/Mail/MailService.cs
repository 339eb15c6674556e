using System.Globalization;
using Ads;
using GiftCodeClient;
using Notification;
using Quest.Message;
using Tracking;

namespace Mail;

/// <summary>Delivers letters, and grants their rewards. The first delivery needs an internet connection.</summary>
public sealed class MailService : PlayerServiceBase<PlayerMailCollection>
{
    private readonly MailConfigData config = Singleton.Of<LoadResourceService>().LoadCsv<MailConfigData>();

    public MailService()
        : base(Saved.MailCollection)
    {
        ResetDaily(static collection => collection.TimeRefeshDaily, CheckResetLoopMails);
        UpdateDerivedValues();
        WorldMessenger.Sub<MainQuestNew>(DeliverDueLetters);
        WorldMessenger.Sub<NewDayMessage>(DeliverDueLetters, SubscriberPriority.DerivedValues);
        WorldMessenger.Sub<ClockSetBackMessage>(DeliverDueLetters, SubscriberPriority.DerivedValues);
        WorldMessenger.Sub<GiftCodeUsed>(OnGiftCodeUsed, SubscriberPriority.NewData);
    }

    /// <summary>Returns the letters in the mailbox, beginning with those that can expire.</summary>
    /// <remarks>
    /// Expired letters are left out here but not deleted, so that a wrong clock doesn't remove them for good.
    /// </remarks>
    public IReadOnlyList<Letter> GetMails() =>
    [
        .. from row in config.QuestMails
           let mail = Collection.QuestMails.GetValueOrDefault(row.Id)
           where mail is { MailState: MailState.not_read or MailState.readed }
           let letter = new Letter(mail, row)
           where letter.HasUnclaimedCode || mail.TimeExpire > TimeService.CurrentTime
           select letter,
        .. from row in config.LoopMails
           let mail = Collection.LoopMails.GetValueOrDefault(row.Id)
           where mail is not null and not { MailState: MailState.received }
           select new Letter(mail, row),
    ];

    /// <summary>Delivers the letters that are due.</summary>
    public void DeliverDueLetters()
    {
        UpdateDerivedValues();
    }

    /// <summary>Returns the state of the red dot on the mail button.</summary>
    public ShowNotificationType GetShowNotificationType()
    {
        if (!UtilityGame.CheckInternetConnection())
        {
            return ShowNotificationType.none;
        }

        var mails = GetMails();
        return mails.Any(static letter => letter.Row.MailType == MailType.receive) ? ShowNotificationType.dot
            : mails.Any(static letter => letter.Row.MailType == MailType.ad) ? ShowNotificationType.ad
            : ShowNotificationType.none;
    }

    /// <summary>Claims the rewards of a letter.</summary>
    public ResultCode Receive(Letter letter) => Receive([letter], ResourceFromType.normal);

    /// <summary>Shows an ad, and claims the rewards of a letter for it.</summary>
    /// <param name="letter">The letter.</param>
    /// <param name="callback">Called with the rewards if the ad was watched.</param>
    public void ReceiveByAd(Letter letter, Action<ResultCode> callback) => Singleton.Of<AdsService>().ShowAd(
        isWatched =>
        {
            if (isWatched)
            {
                callback(Receive([letter], ResourceFromType.ads));
            }
        },
        AdPlacementType.mail_ad,
        "");

    /// <summary>Claims the rewards of all letters that need no ad. Fails without an internet connection.</summary>
    public ResultCode ReceiveAllMails()
    {
        if (!UtilityGame.CheckInternetConnection())
        {
            return MakeResult(LogicCode.FAILED);
        }

        return Receive([.. GetMails().Where(CanReceive)], ResourceFromType.normal);
    }

    /// <summary>Whether the rewards of a letter can be claimed without an ad.</summary>
    public static bool CanReceive(Letter letter) => !letter.HasUnclaimedCode && (letter.Row.MailType == MailType.receive ||
        (letter.Row.MailType == MailType.ad && Singleton.Of<AdsService>().CanActiveRemoveAd()));

    /// <summary>Opens the modal for gift codes, with the code of a letter filled in.</summary>
    public static Task OpenGiftCodeModal(Letter letter) => UIService.OpenModalAsync(ModalType.modal_coupon, args: letter.GiftCode);

    // Also delivers the letters that are due in a save that has just been loaded.
    protected override void UpdateDerivedValues()
    {
        if ((Collection.LoopMails.Count > 0 || UtilityGame.CheckInternetConnection()) && Deliver())
        {
            SavePlayerCollection();
        }
    }

    /// <summary>Returns when a letter that is delivered now is delivered again.</summary>
    private static DateTime GetTimeExpire(MailDataCsv row) => row.MailResetType switch
    {
        MailResetType.daily => TimeService.NextDayMidNight,
        MailResetType.weekly => TimeService.GetNextWeekMidNightOfTime(TimeService.CurrentTime),
        _ => TimeService.CurrentTime + row.TimeExpire,
    };

    private ResultCodeWithRewards Receive(IReadOnlyList<Letter> letters, ResourceFromType fromType)
    {
        List<ResourceItem> rewards = [];
        foreach (var letter in letters.Where(static letter => letter.Mail.MailState != MailState.received && !letter.HasUnclaimedCode))
        {
            var (mail, row) = letter;
            mail.MailState = letter.GiftCode.Length > 0 ? MailState.readed : MailState.received;
            SavePlayerCollection();
            rewards.AddRange(ResourceService.Give(
                row.Rewards, EarnSource.mail, row.Id.ToString(CultureInfo.InvariantCulture), fromType).Rewards);
        }

        foreach (var letter in letters.Where(static letter => letter.HasUnclaimedCode))
        {
            // The player has just asked for the gift, so this also opens above a sheet or the training panel.
            PopupQueue.Add(new QueuedPopup(PopupPriority.prompt, (ModalType.modal_coupon, letter.GiftCode), () =>
                letter.HasUnclaimedCode ? OpenGiftCodeModal(letter) : Task.CompletedTask)
            {
                OpensAnywhere = true,
            });
        }

        return new ResultCodeWithRewards().WithLogicCode(LogicCode.SUCCESS, ResourceService.CombineResources(rewards));
    }

    /// <summary>Removes letters whose gift code can't be used any more.</summary>
    private void OnGiftCodeUsed(GiftCodeUsed used)
    {
        var letters = GetMails().Where(letter =>
            letter.HasUnclaimedCode && letter.GiftCode.Equals(used.Code, StringComparison.OrdinalIgnoreCase));
        foreach (var letter in letters)
        {
            letter.Mail.MailState = MailState.received;
            SavePlayerCollection();
        }
    }

    /// <summary>Delivers the letters that are due. Returns whether anything has changed.</summary>
    private bool Deliver()
    {
        var isChanged = false;
        foreach (var row in config.LoopMails)
        {
            if (!Collection.LoopMails.TryGetValue(row.Id, out var mail))
            {
                // A weekly letter is delivered for the first time after a week.
                Collection.LoopMails[row.Id] = new PlayerMailData
                {
                    MailId = row.Id,
                    MailState = row.MailResetType == MailResetType.weekly ? MailState.received : MailState.not_read,
                    TimeExpire = GetTimeExpire(row),
                };
                isChanged = true;
            }
            else if (mail.TimeExpire > GetTimeExpire(row) && !TimeService.IsClockWrong)
            {
                // The player's clock was ahead when this time was saved, and has been set back since. Without this
                // correction the next letter would come too late.
                mail.TimeExpire = GetTimeExpire(row);
                isChanged = true;
            }
        }

        // Checks all quests, because some may have been completed before the player was first online.
        foreach (var row in config.QuestMails.Where(static row => PlayerService.QuestService.IsCompletedQuest(row.QuestId)))
        {
            isChanged |= Collection.QuestMails.TryAdd(row.Id, new PlayerMailData { MailId = row.Id, TimeExpire = TimePeriod.UnknownEnd });
            var mail = Collection.QuestMails[row.Id];
            if (mail.TimeExpire == TimePeriod.UnknownEnd && !TimeService.IsClockWrong)
            {
                mail.TimeExpire = TimeService.CurrentTime + row.TimeExpire;
                isChanged = true;
            }
        }

        return isChanged;
    }

    /// <summary>Delivers the repeated letters again whose time has come.</summary>
    private void CheckResetLoopMails(PlayerMailCollection collection)
    {
        foreach (var row in config.LoopMails)
        {
            if (collection.LoopMails.TryGetValue(row.Id, out var mail) && IsExpire(row, mail))
            {
                (mail.MailState, mail.TimeExpire) = (MailState.not_read, GetTimeExpire(row));
            }
        }
    }

    /// <summary>Whether a repeated letter must be delivered again.</summary>
    private static bool IsExpire(MailDataCsv row, PlayerMailData mail) => mail.TimeExpire <=
        (row.MailResetType == MailResetType.custom ? TimeService.CurrentTime : TimeService.TodayMidnight);
}
