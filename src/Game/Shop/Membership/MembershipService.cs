using IAP;
using Membership.Message;
using Tracking;
using UnlockFeature;

namespace Membership;

/// <summary>Whether the player is a member, and what members get.</summary>
public sealed class MembershipService : PlayerServiceBase<PlayerMembershipCollection>
{
    private readonly MembershipConfigCsv config =
        Singleton.Of<LoadResourceService>().LoadCsv<MembershipDataConfig>().Config;

    public MembershipService()
        : base(Saved.MembershipCollection)
    {
        KeepGoing(static member => member.Days);
        Derive();
        WorldMessenger.Sub<NewDayMessage>(Derive, Turn.Data);
        WorldMessenger.Sub<ClockSetBackMessage>(Derive, Turn.Data);
    }

    /// <summary>How many days one purchase lasts.</summary>
    public int Days => config.Days;

    /// <summary>The floor of the tower from which on members let their heroes climb alone.</summary>
    public int MinigameUnlockLevel => config.MinigameUnlockLevel;

    /// <summary>Whether what members may do is shown: they are there, or can be.</summary>
    public bool IsThere => IsInActiveTime() || Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.membership);

    public bool IsInActiveTime() => GetTimeRemain() > TimeSpan.Zero;

    public TimeSpan GetTimeRemain() => Collection.Days.Left;

    /// <summary>The product that makes a member.</summary>
    public string GetGameProductId() => config.GameProductId;

    /// <summary>How many levels higher a member's rings begin in the ring dungeon.</summary>
    public int GetRingDungeonRingLevelBonus() => config.RingDungeonLevel;

    /// <summary>How many more times a member can swap the cards of a run through the ring dungeon for an ad.</summary>
    public int GetRingDungeonWatchAdBonus() => config.RingDungeonFreeRefresh;

    public IReadOnlyList<ResourceItem> GetDailyBonusRewards() => config.DailyBonus;

    public bool IsUnlockInMiniGame(int miniGameFloor) => miniGameFloor >= MinigameUnlockLevel;

    /// <summary>Whether today's gift waits for a member.</summary>
    public bool CanClaimDailyBonus() => IsInActiveTime() && TimeService.IsOnNewDay(Collection.DailyBonusReceived);

    /// <summary>Takes today's gift.</summary>
    public ResultCode OnClaimDailyBonus() => IsInActiveTime()
        ? OnClaimDailyBonus(TimeService.CurrentTime)
        : new ResultCode().WithLogicCode(LogicCode.MEMBERSHIP_IS_NOT_ACTIVED);

    /// <summary>Takes the gift that a member was shown then: it is promised, even if the day or the membership is over by now.</summary>
    internal ResultCode OnClaimDailyBonus(DateTime shown)
    {
        var day = TimeService.NotAhead(shown);
        if (day.Date <= Collection.DailyBonusReceived.Date)
        {
            return new ResultCode().WithLogicCode(LogicCode.MEMBERSHIP_DAILY_BONUS_RECEIVED);
        }

        Collection.DailyBonusReceived = day;
        SavePlayerCollection();
        ResourceService.AddAll(GetDailyBonusRewards(), EarnSource.membership_daily_bonus, "", ResourceFromType.iap);
        return new ResultCode().WithLogicCode(LogicCode.SUCCESS);
    }

    /// <summary>Makes the player a member for one purchase more. That is saved when this returns; then come the thanks.</summary>
    public bool OnPurchaseMembershipPack()
    {
        Collection.Days.Add(config.Days);
        SavePlayerCollection();
        Singleton.Of<IAPService>().Thank(() => UIService.OpenModalPopupConfirm(
            ShowDailyBonus, Text(LocalizeConstant.PURCHASE_SUCCESS), onClickNo: ShowDailyBonus,
            haveNoButton: false).Forget());
        return true;
    }

    /// <summary>Adds days, or ends the membership with 0, and brings today's gift back.</summary>
    public void CheatDays(int days)
    {
        Collection.DailyBonusReceived = TimeConstant.TimeBase;
        if (days == 0)
        {
            Collection.Days.Clear();
        }
        else
        {
            Collection.Days.Add(days);
        }

        SavePlayerCollection();
    }

    // A gift that was taken while the clock was ahead counts as today's.
    protected override void Derive()
    {
        var received = TimeService.SetRight(Collection.DailyBonusReceived);
        if (received != Collection.DailyBonusReceived)
        {
            Collection.DailyBonusReceived = received;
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
