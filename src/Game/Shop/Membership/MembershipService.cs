using IAP;
using Membership.Message;
using Tracking;
using UnlockFeature;

namespace Membership;

/// <summary>The rules of the membership, a kind of subscription: whether the player is a member, and what members get.</summary>
public sealed class MembershipService : PlayerServiceBase<PlayerMembershipCollection>
{
    private readonly MembershipConfigCsv config =
        Singleton.Of<LoadResourceService>().LoadCsv<MembershipDataConfig>().Config;

    public MembershipService()
        : base(Saved.MembershipCollection)
    {
        CorrectClockErrors(static member => member.PurchasedDays);
        UpdateDerivedValues();
        WorldMessenger.Sub<NewDayMessage>(UpdateDerivedValues, SubscriberPriority.NewData);
        WorldMessenger.Sub<ClockSetBackMessage>(UpdateDerivedValues, SubscriberPriority.NewData);
    }

    /// <summary>How many days of membership one purchase gives.</summary>
    public int DaysPerPurchase => config.DaysPerPurchase;

    /// <summary>The floor of the mini game from which members can have it played automatically.</summary>
    public int MinigameUnlockLevel => config.MinigameUnlockLevel;

    /// <summary>Whether benefits of members are shown: the player is one, or can become one.</summary>
    public bool IsAvailable => IsInActiveTime() || Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.membership);

    /// <summary>Whether the player is a member now.</summary>
    public bool IsInActiveTime() => GetTimeRemain() > TimeSpan.Zero;

    public TimeSpan GetTimeRemain() => Collection.PurchasedDays.TimeLeft;

    /// <summary>The store product that pays for a membership.</summary>
    public string GetGameProductId() => config.GameProductId;

    /// <summary>How many levels higher a member's rings begin in the ring dungeon.</summary>
    public int GetRingDungeonRingLevelBonus() => config.RingDungeonLevelBonus;

    /// <summary>How many more ads for new cards a member can watch on each floor of the ring dungeon.</summary>
    public int GetRingDungeonWatchAdBonus() => config.RingDungeonExtraRefreshes;

    public IReadOnlyList<ResourceItem> GetDailyBonusRewards() => config.DailyBonus;

    /// <summary>Whether members can have the mini game played automatically on this floor.</summary>
    public bool IsUnlockInMiniGame(int miniGameFloor) => miniGameFloor >= MinigameUnlockLevel;

    /// <summary>Whether the player is a member and hasn't claimed today's gift.</summary>
    public bool CanClaimDailyBonus() => IsInActiveTime() && TimeService.IsOnNewDay(Collection.DailyBonusReceived);

    /// <summary>Gives the player today's gift.</summary>
    public ResultCode OnClaimDailyBonus() => IsInActiveTime()
        ? OnClaimDailyBonus(TimeService.CurrentTime)
        : new ResultCode().WithLogicCode(LogicCode.MEMBERSHIP_IS_NOT_ACTIVED);

    /// <summary>
    /// Gives the player the gift that was shown at a given time, even if that day or the membership has ended since.
    /// </summary>
    internal ResultCode OnClaimDailyBonus(DateTime shownAt)
    {
        var claimTime = TimeService.ClampToNow(shownAt);
        if (claimTime.Date <= Collection.DailyBonusReceived.Date)
        {
            return new ResultCode().WithLogicCode(LogicCode.MEMBERSHIP_DAILY_BONUS_RECEIVED);
        }

        Collection.DailyBonusReceived = claimTime;
        SavePlayerCollection();
        ResourceService.AddAll(GetDailyBonusRewards(), EarnSource.membership_daily_bonus, "", ResourceFromType.iap);
        return new ResultCode().WithLogicCode(LogicCode.SUCCESS);
    }

    /// <summary>Adds the days of one purchase. A modal thanks the player once they are saved.</summary>
    public bool OnPurchaseMembershipPack()
    {
        Collection.PurchasedDays.Add(config.DaysPerPurchase);
        SavePlayerCollection();
        Singleton.Of<IAPService>().ShowWhenSaved(() => UIService.OpenModalPopupConfirm(
            ShowDailyBonus, Text(LocalizeConstant.PURCHASE_SUCCESS), onClickNo: ShowDailyBonus,
            haveNoButton: false).Forget());
        return true;
    }

    /// <summary>Adds days, or ends the membership if they are 0. Today's gift can be claimed again.</summary>
    public void CheatDays(int days)
    {
        Collection.DailyBonusReceived = TimeConstant.TimeBase;
        if (days == 0)
        {
            Collection.PurchasedDays.Clear();
        }
        else
        {
            Collection.PurchasedDays.Add(days);
        }

        SavePlayerCollection();
    }

    // A gift that was claimed while the clock was ahead counts as today's.
    protected override void UpdateDerivedValues()
    {
        var receivedTime = TimeService.CorrectSavedTime(Collection.DailyBonusReceived);
        if (receivedTime != Collection.DailyBonusReceived)
        {
            Collection.DailyBonusReceived = receivedTime;
            SavePlayerCollection();
        }
    }

    private void ShowDailyBonus()
    {
        WorldMessenger.Pub(default(MembershipPurchaseSuccess));
        if (CanClaimDailyBonus())
        {
            UIService.OpenModalAsync(ModalType.modal_membership_daily_bonus, backDropAlpha: 0.9f).Forget();
        }
    }
}
