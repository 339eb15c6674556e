using Authentication;
using FirebaseBackend;
using Platform;
using PlayerData.Message;
using ServerAdminDatabase;
using Tracking;

namespace PlayerData;

/// <summary>
/// Decides when the player's collections are loaded and saved, and whether the copies of this device or of the cloud are
/// used.
/// </summary>
/// <remarks>
/// Each feature adds its collection in a part of this class.
/// <code>
/// At the start
///   1. All collections are read from this device.
///   2. If the player has bound an account and is online, the cloud is checked:
///      - It has nothing new: the device's collections are used, and those that it lacks are copied from the cloud.
///      - Another device has uploaded since: the player chooses a side, which then replaces the other one.
///      - No answer: the device's collections are used. If it has no profile, the game cannot start, as the cloud may
///        have one.
/// While the game runs
///   every 3 seconds    changed collections are written to this device. A crash loses what came after
///   every minute       the cloud is checked again; if it has nothing new, changed collections are uploaded
///   ForceSaveAll       both at once
/// </code>
/// <see cref="SavedCollections"/> describes the files, <see cref="SavedFields"/> their content, and <see cref="CloudSync"/>
/// the documents in the cloud and how an upload works.
/// </remarks>
public sealed partial class PlayerSaveLoadService : IUpdateRealTime
{
    // Autosave: seconds between two saves to this device, and to the cloud.
    private const float SAVE_DEVICE_INTERVAL = 3;
    private const float SAVE_FIRESTORE_INTERVAL = 60;

    // Seconds to wait for the cloud.
    private const float CloudTimeout = 10;

    // Seconds to wait for the cloud at the start of the game, if the player can also play without it.
    private const float CloudTimeoutAtStart = 1;

    private readonly SavedCollections collections = Singleton.Of<SavedCollections>();
    private readonly CloudSync cloud;
    private Task deviceSaveTask = Task.CompletedTask;
    private Task cloudSaveTask = Task.CompletedTask;
    private float secondsSinceDeviceSave = SAVE_DEVICE_INTERVAL;
    private float secondsSinceCloudSave;
    private bool isChoosingSave;

    public PlayerSaveLoadService()
    {
        cloud = new CloudSync(collections, AuthCollection);
        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
    }

    /// <summary>Whether changes are saved automatically.</summary>
    public bool IsStart { get; set; }

    /// <summary>Whether the player has still to choose between the copies of this device and the cloud.</summary>
    public bool IsConflicted => HasBoundAccount && cloud.State == CloudState.Conflict;

    /// <summary>Whether the player cannot choose the copy of the cloud, because something in it is unreadable.</summary>
    public bool IsCloudUnreadable => cloud.IsCloudUnreadable;

    /// <inheritdoc cref="CloudSync.IsCloudNewer"/>
    public bool IsCloudNewer => cloud.IsCloudNewer;

    /// <summary>Whether the player has played for an hour since the last upload that succeeded.</summary>
    public bool IsCloudSaveOverdue => HasBoundAccount && Profile is { MinutesSinceUpload: >= 60 };

    /// <summary>Whether something that was saved on this device could not be read and was put aside.</summary>
    public bool HasLostData => Game.Current.Storage.HasLostData;

    /// <summary>Whether the player had a bound account when they last played, but is a guest now.</summary>
    public bool IsSignedOut { get; private set; }

    /// <summary>Whether the last save to this device failed.</summary>
    public bool HasLastDeviceSaveFailed => collections.HasLastSaveFailed;

    private static FirebaseService Firebase => Singleton.Of<FirebaseService>();

    // Guests have no copies in the cloud, only players with a bound account.
    private static bool HasBoundAccount => Firebase.GetFirebaseUser() is { IsAnonymous: false };

    // The reason to show the player when the cloud has failed.
    private static int CloudFailureCode => UtilityGame.CheckInternetConnection() ? LogicCode.CLOUD_FAILS : LogicCode.NEED_CONNECT_INTERNET;

    private PlayerAuthCollection? Profile => AuthCollection.SnapshotFromDevice;

    private bool CanSaveOnline =>
        UtilityGame.CheckInternetConnection() && HasBoundAccount && collections.PlayerId == Firebase.GetPlayerId();

    /// <summary>
    /// Loads the player's data when the game starts. Returns <see cref="LogicCode.DATA_CONFLICTED"/> if the player has
    /// to choose between this device and the cloud. After any other failure the game cannot start: either a newer version
    /// of the game is needed, or the device has no data and the cloud did not answer, so that this has to be tried again.
    /// </summary>
    /// <exception cref="IOException">Something on this device cannot be read now.</exception>
    /// <exception cref="UnauthorizedAccessException">Something on this device cannot be read now.</exception>
    public async Task<ResultCode> LoadDataAfterFinishLogin(bool haveInternet)
    {
        collections.PlayerId = Firebase.GetPlayerId();
        var isOnline = haveInternet && Firebase.IsAvailable;
        var scheduleTask = isOnline ? Singleton.Of<ServerAdminLoadService>().OnOnlineLoadData(true) : Task.CompletedTask;
        var frameBudget = new FrameBudget();
        foreach (var collection in collections.All.ToArray())
        {
            collection.LoadOffline();
            await frameBudget.Yield();
        }

        if (collections.All.Any(static collection => collection.NeedsNewerGame))
        {
            // The data stays untouched for the newer version of the game.
            collections.IsSavingDisabled = true;
            return new ResultCode().WithLogicCode(LogicCode.ACCOUNT_NEEDS_NEWER_GAME);
        }

        var code = !HasBoundAccount ? LoadGuest() : isOnline ? await OnOnlineLoadData() : OnOfflineLoadData();
        if (code == LogicCode.SUCCESS)
        {
            RecordLogin();
            await scheduleTask.EndsWithin(CloudTimeoutAtStart);
        }

        return new ResultCode().WithLogicCode(code);
    }

    /// <summary>
    /// Uploads the data of this device to an account that was just bound. If the account has data already, this returns
    /// <see cref="LogicCode.DATA_CONFLICTED"/>, and the player has to choose. After any other failure the game continues,
    /// and the upload is tried again later.
    /// </summary>
    public async Task<ResultCode> LoadDataAfterBinding()
    {
        collections.PlayerId = Firebase.GetPlayerId();
        cloud.Reset();

        // Until the cloud has answered, the account may have progress that must not be overwritten.
        PlayerService.PlayerAuthService.IsSelectedConflictData = false;
        var code = await cloud.Check(CloudTimeout, CloudTimeout) switch
        {
            CloudState.Unknown => CloudFailureCode,
            CloudState.Conflict => await PrepareSaveChoice(),
            _ => LogicCode.SUCCESS,
        };
        if (code == LogicCode.SUCCESS)
        {
            await SaveOnline();
        }

        return new ResultCode().WithLogicCode(code);
    }

    /// <summary>
    /// Reads the copies of this device and of the cloud, so that the player can choose one. Returns
    /// <see cref="LogicCode.DATA_CONFLICTED"/> if both can be shown and the choice can be saved now, or else the reason why
    /// not. The player is asked later then.
    /// </summary>
    public async Task<int> PrepareSaveChoice()
    {
        if (!await cloud.LoadAll(CloudTimeout) || !await cloud.AcceptsWrites())
        {
            return CloudFailureCode;
        }

        isChoosingSave = !cloud.NeedsNewerGame;
        return isChoosingSave ? LogicCode.DATA_CONFLICTED : LogicCode.ACCOUNT_NEEDS_NEWER_GAME;
    }

    /// <summary>
    /// Keeps the copy that the player chose. This works once for each conflict. If it fails, nothing has changed, and the
    /// player can choose again; <see cref="LogicCode.DATA_CONFLICTED"/> means that the cloud has changed in the meantime and
    /// has to be shown again.
    /// </summary>
    /// <param name="selectLocal">Whether this device's copy is kept, not the cloud's.</param>
    /// <param name="needReload">Whether the services take over the new data, and automatic saving begins.</param>
    public async Task<ResultCode> SelectSnapshotAndSave(bool selectLocal, bool needReload)
    {
        if (!isChoosingSave || (!selectLocal && cloud.IsCloudUnreadable))
        {
            return new ResultCode().WithLogicCode(LogicCode.FAILED);
        }

        isChoosingSave = false;
        if (selectLocal && Profile is null)
        {
            AuthCollection.SaveData(PlayerAuthHelper.CreateNewPlayerAuth());
            Profile!.IsSelectedConflictData = false;
        }

        var code = await ApplyChoice(selectLocal);
        isChoosingSave = code != LogicCode.SUCCESS;
        if (isChoosingSave)
        {
            return new ResultCode().WithLogicCode(code);
        }

        Profile!.IsSelectedConflictData = true;
        Profile.OnLogin();
        AuthCollection.SaveData(Profile);
        var savingToDevice = collections.SaveToDevice();
        if (needReload)
        {
            // In the same frame: services have to update derived values before other code reads the new data.
            IsStart = true;
            WorldMessenger.Pub(default(SelectSnapshotFinish));
        }

        await savingToDevice;
        return new ResultCode();
    }

    /// <summary>
    /// Lets the player continue with the data of this device, as their choice cannot be saved. They are asked again later.
    /// </summary>
    public void ChooseSaveLater()
    {
        isChoosingSave = false;
        OnOfflineLoadData();
        RecordLogin();
    }

    public void UpdateRealTime(float dt)
    {
        if (!IsStart)
        {
            return;
        }

        secondsSinceDeviceSave += dt;
        if (secondsSinceDeviceSave >= SAVE_DEVICE_INTERVAL && deviceSaveTask.IsCompleted && collections.HasUnsavedChanges)
        {
            secondsSinceDeviceSave = 0;
            deviceSaveTask = collections.SaveToDevice();
        }

        secondsSinceCloudSave += dt;
        if (secondsSinceCloudSave >= SAVE_FIRESTORE_INTERVAL && HasBoundAccount)
        {
            secondsSinceCloudSave = 0;
            cloud.CountMinuteSinceUpload();
            if (cloudSaveTask.IsCompleted && CanSaveOnline && cloud.State != CloudState.Conflict)
            {
                cloudSaveTask = TrySaveOnline();
            }
        }
    }

    /// <summary>
    /// Saves all changes at once, for example when the game is left and after a purchase. Returns whether this device has
    /// saved them.
    /// </summary>
    /// <param name="ignoreIsCheating">Whether to save even if cheats are on.</param>
    public Task<bool> ForceSaveAll(bool ignoreIsCheating)
    {
        if (PlayerService.IsCheating && !ignoreIsCheating)
        {
            return Task.FromResult(false);
        }

        // Both saves begin before anything is awaited, as the game may end right after this call.
        var upload = CanSaveOnline && cloud.State == CloudState.InSync ? cloud.PrepareUpload() : null;
        var savingToDevice = collections.SaveToDevice();
        if (upload is not null)
        {
            cloud.Upload(upload).Forget();
        }

        return savingToDevice;
    }

    /// <summary>Deletes the account with all its data. Nothing is saved afterwards until the game is restarted.</summary>
    public Task<ResultCode> DeletePlayerAsync() => DeletePlayerData(Firebase.DeleteUser);

    /// <summary>
    /// Deletes all progress but keeps the account. Nothing is saved afterwards until the game is restarted.
    /// </summary>
    public Task<ResultCode> DeletePlayer() => DeletePlayerData(async () => new ResultCode().WithLogicCode(
        !HasBoundAccount || await cloud.DeleteAll() ? LogicCode.SUCCESS : CloudFailureCode));

    private void RecordLogin()
    {
        Profile!.DeviceId = PlatformServices.Current.DeviceId;
        Profile.RegisterTime = Profile.RegisterTime < TimeConstant.EarliestValidTime && !TimeService.IsClockWrong
            ? TimeService.CurrentTime
            : TimeService.CorrectSavedTime(Profile.RegisterTime);
        PlayerService.PlayerAuthService.OnLogin();
    }

    private int LoadGuest()
    {
        if (Profile is null)
        {
            CreateAccount();
        }

        // Guests have no copy in the cloud, and so no conflict to settle.
        Profile!.IsSelectedConflictData = true;
        IsSignedOut |= Profile.KnownUploadStamps.Count > 0;
        Profile.KnownUploadStamps.Clear();
        Profile.Email = "";
        return LogicCode.SUCCESS;
    }

    private int OnOfflineLoadData()
    {
        if (Profile is null)
        {
            // The cloud may have the profile that is missing here. The player can choose between the two as soon as the
            // cloud answers.
            AuthCollection.SaveData(PlayerAuthHelper.CreateNewPlayerAuth());
            Profile!.IsSelectedConflictData = false;
        }

        cloud.ExcludeFromUpload(static _ => true);
        cloud.CountOfflineSession();
        return LogicCode.SUCCESS;
    }

    private async Task<int> OnOnlineLoadData()
    {
        switch (await cloud.Check(Profile is null ? CloudTimeout : CloudTimeoutAtStart, CloudTimeout))
        {
            case CloudState.Unknown:
                return StartWithoutCloud(CloudFailureCode);
            case CloudState.Conflict:
                MarkConflict();
                var code = await PrepareSaveChoice();
                return code == LogicCode.DATA_CONFLICTED ? code : StartWithoutCloud(code);
        }

        if (Profile is null && cloud.NeedsNewerGame)
        {
            return LogicCode.ACCOUNT_NEEDS_NEWER_GAME;
        }

        cloud.CopyMissingFromCloud(CreateAccount);
        Profile!.IsSelectedConflictData = true;
        return LogicCode.SUCCESS;
    }

    // With data on this device the player can play offline. Without any, their progress may be in the cloud, and must not
    // be overwritten by a new game.
    private int StartWithoutCloud(int code) => Profile is null ? code : OnOfflineLoadData();

    private async Task<int> ApplyChoice(bool isLocal)
    {
        try
        {
            return await cloud.ChooseSave(isLocal) ? LogicCode.SUCCESS : LogicCode.DATA_CONFLICTED;
        }
        catch (CloudException error)
        {
            Log.Error($"[SAVE TO FIRESTORE] {error.Message}");
            return CloudFailureCode;
        }
    }

    private void CreateAccount()
    {
        var attribution = Singleton.Of<AppsFlyerService>();
        if (attribution.IsInitialized)
        {
            attribution.LogEventFirstOpen();
        }
        else
        {
            attribution.CallFirstOpenAfterInit();
        }

        AuthCollection.SaveData(PlayerAuthHelper.CreateNewPlayerAuth());
        collections.SaveToDevice().Forget();
    }

    // Saves that there is a conflict, so that a player who quits instead of choosing is asked again at the next start.
    private void MarkConflict()
    {
        if (Profile is { IsSelectedConflictData: true } profile)
        {
            profile.IsSelectedConflictData = false;
            AuthCollection.SaveData(profile);
            collections.SaveToDevice().Forget();
        }
    }

    private async Task TrySaveOnline()
    {
        // Another device may have uploaded since, or the cloud may have been emptied. CanSaveOnline is checked last, as
        // the player may sign out while the cloud answers.
        if (await cloud.Check(CloudTimeout, CloudTimeout) == CloudState.InSync && CanSaveOnline)
        {
            await SaveOnline();
        }

        if (cloud.State == CloudState.Conflict)
        {
            MarkConflict();
        }
    }

    private async Task SaveOnline()
    {
        if (Profile is { IsSelectedConflictData: false } profile)
        {
            // There is no conflict any more: the cloud has nothing that this device lacks.
            profile.IsSelectedConflictData = true;
            AuthCollection.SaveData(profile);
        }

        if (cloud.PrepareUpload() is { } upload)
        {
            await collections.SaveToDevice();
            await cloud.Upload(upload);
        }
    }

    private async Task<ResultCode> DeletePlayerData(Func<Task<ResultCode>> deleteFromCloud)
    {
        collections.IsSavingDisabled = true;
        var result = await deleteFromCloud();
        if (result.LogicCode == LogicCode.SUCCESS && !await collections.DeleteFromDevice())
        {
            result.WithLogicCode(LogicCode.FAILED);
        }

        collections.IsSavingDisabled = result.LogicCode == LogicCode.SUCCESS;
        return result;
    }
}
