using FirebaseBackend;
using Settings.Message;
using Tracking;

namespace Authentication;

/// <summary>The player's profile.</summary>
public sealed class PlayerAuthService() : PlayerServiceBase<PlayerAuthCollection>(Saved.AuthCollection)
{
    /// <summary>The gems for opening the support form for the first time.</summary>
    public const int SupportGiftGems = 500;

    /// <summary>The gems for joining the community.</summary>
    public const int CommunityGiftGems = 300;

    /// <inheritdoc cref="PlayerAuthCollection.IsSelectedConflictData"/>
    public bool IsSelectedConflictData
    {
        get => Collection.IsSelectedConflictData;
        set
        {
            Collection.IsSelectedConflictData = value;
            SavePlayerCollection();
        }
    }

    public string GetPlayerId() => Collection.PlayerId;

    public string GetPlayerName() => Collection.PlayerName;

    public DateTime GetRegisterTime() => Collection.RegisterTime;

    /// <inheritdoc cref="PlayerAuthCollection.LoginTime"/>
    public DateTime GetLoginTime() => Collection.LoginTime;

    /// <summary>Whether the player has bound an account of this kind.</summary>
    public bool IsAccountConnected(AuthBinding method) => Singleton.Of<FirebaseService>().GetFirebaseUser() is { } user &&
        user.Providers.Any(provider => provider.ProviderId.Contains(method.ToString(), StringComparison.Ordinal));

    /// <summary>Whether the player has bound any account. Guests have no saves in the cloud.</summary>
    public bool IsAccountConnectedToAnyProvider() =>
        Singleton.Of<FirebaseService>().GetFirebaseUser() is { IsAnonymous: false };

    /// <inheritdoc cref="PlayerAuthCollection.IsGetSupportGift"/>
    public bool IsGetSupportGift() => Collection.IsGetSupportGift;

    /// <inheritdoc cref="PlayerAuthCollection.IsGetCommunityGift"/>
    public bool IsGetCommunityGift() => Collection.IsGetCommunityGift;

    /// <inheritdoc cref="PlayerAuthCollection.IsRename"/>
    public bool IsRename() => Collection.IsRename;

    /// <inheritdoc cref="PlayerAuthCollection.OnLogin"/>
    public void OnLogin()
    {
        Collection.OnLogin();
        SavePlayerCollection();
    }

    /// <summary>Gives gems for opening the support form, once.</summary>
    public ResultCode GetSupportGift()
    {
        if (Collection.IsGetSupportGift)
        {
            return MakeResult(LogicCode.SUCCESS);
        }

        Collection.IsGetSupportGift = true;
        return GiveGems(SupportGiftGems, EarnSource.support);
    }

    /// <summary>Gives gems for joining the community, once.</summary>
    public ResultCode GetCommunityGift()
    {
        if (Collection.IsGetCommunityGift)
        {
            return MakeResult(LogicCode.SUCCESS);
        }

        Collection.IsGetCommunityGift = true;
        return GiveGems(CommunityGiftGems, EarnSource.community_reward);
    }

    /// <summary>Checks a new name, asks the player to confirm it, and then renames them.</summary>
    /// <param name="price">The price in gems.</param>
    /// <param name="newName">The name, 4 to 12 characters long, or from 2 on if they are Chinese.</param>
    /// <param name="bannedWords">Words that no name may contain, in upper or lower case.</param>
    /// <param name="callback">Called with the result; not called if the player cancels.</param>
    public void OnRename(
        BigNumber price, string newName, IReadOnlyList<string> bannedWords, Action<ResultCode>? callback = null)
    {
        var code = !PlayerAuthHelper.IsValidName(newName)
            ? LogicCode.NAME_IS_INVALID
            : bannedWords.Any(word => newName.Contains(word, StringComparison.OrdinalIgnoreCase))
                ? LogicCode.NAME_CONTAIN_BANNED_WORD
                : CheckCanPay(price);
        if (code != LogicCode.SUCCESS)
        {
            callback?.Invoke(new ResultCode().WithLogicCode(code));
            return;
        }

        UIService.OpenModalPopupConfirm(
            () => ConfirmRename(price, newName, callback),
            $"{newName}\n\n {Text(LocalizeConstant.CONFIRM_RENAME)}",
            Text(LocalizeConstant.OK),
            Text(LocalizeConstant.CANCEL)).Forget();
    }

    protected override PlayerAuthCollection CreatePlayerCollection()
    {
        Log.Error("PLAYER AUTHENTICATION NULL");
        return PlayerAuthHelper.CreateNewPlayerAuth();
    }

    private static int CheckCanPay(BigNumber price) =>
        PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.gem, price)
            ? LogicCode.SUCCESS
            : LogicCode.NOT_ENOUGH_RESOURCES;

    private void ConfirmRename(BigNumber price, string newName, Action<ResultCode>? callback)
    {
        // The price is checked again, because the player may have spent the gems before confirming the name.
        var code = CheckCanPay(price);
        if (code == LogicCode.SUCCESS)
        {
            PlayerService.MoneyService.SubMoney(MoneyType.gem, price, SpendSource.rename, nameof(SpendSource.rename));
            Collection.PlayerName = newName;
            Collection.IsRename = true;
            SavePlayerCollection();
        }

        callback?.Invoke(new ResultCode().WithLogicCode(code));
        if (code == LogicCode.SUCCESS)
        {
            WorldMessenger.Pub(default(RenameMessage));
        }
    }

    private ResultCode GiveGems(int gems, EarnSource source)
    {
        SavePlayerCollection();
        return ResourceService.Give(
            [new ResourceItem(ResourceType.money, (int)MoneyType.gem, gems)], source, $"{(int)MoneyType.gem}", ResourceFromType.normal);
    }
}
