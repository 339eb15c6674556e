using Authentication;
using FirebaseBackend;
using Platform;
using PlayerData.Message;
using ServerAdminDatabase;
using Tracking;

namespace PlayerData;

/// <summary>Decides when the player's collections are loaded and saved, and whose copy counts: this device's or the cloud's.</summary>
/// <remarks>
/// Each feature adds its collection in a part of this class. Nothing goes to the cloud before its profile was read and
/// says that no other device has written there meanwhile.
/// </remarks>
public sealed partial class PlayerSaveLoadService : IUpdateRealTime
{
    private const float SAVE_DEVICE_INTERVAL = 3;
    private const float SAVE_FIRESTORE_INTERVAL = 60;

    // Seconds that the cloud has to answer, and that it has while a player who could play without it waits.
    private const float Patience = 10;
    private const float StartPatience = 1;

    private readonly SavedCollections collections = Singleton.Of<SavedCollections>();
    private Task deviceSave = Task.CompletedTask;
    private Task cloudSave = Task.CompletedTask;
    private float sinceDeviceSave = SAVE_DEVICE_INTERVAL;
    private float sinceCloudSave;
    private bool isCloudOurs;
    private bool isChoosing;

    public PlayerSaveLoadService() => SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);

    /// <summary>Whether changes are saved by themselves.</summary>
    public bool IsStart { get; set; }

    private static FirebaseService Firebase => Singleton.Of<FirebaseService>();

    private static string DeviceId => PlatformServices.Current.DeviceId;

    // Only then can there be copies in the cloud.
    private static bool IsLinked => Firebase.GetFirebaseUser() is { IsAnonymous: false };

    private PlayerAuthCollection? Profile => AuthCollection.SnapshotFromDevice;

    private bool CanSaveOnline => UtilityGame.CheckInternetConnection() && Profile is { IsSelectedConflictData: true } &&
        IsLinked && collections.PlayerId == Firebase.GetPlayerId();

    /// <summary>
    /// Loads the player's data when the game starts. Answers <see cref="LogicCode.DATA_CONFLICTED"/> when the player has
    /// to choose a side, and any other code when only the cloud knows who they are and has to be asked again.
    /// </summary>
    public async Task<ResultCode> LoadDataAfterFinishLogin(bool haveInternet)
    {
        collections.PlayerId = Firebase.GetPlayerId();
        var isOnline = haveInternet && Firebase.IsAvailable;
        var schedules = isOnline ? Singleton.Of<ServerAdminLoadService>().OnOnlineLoadData(true) : Task.CompletedTask;
        var pace = new Pace();
        foreach (var collection in collections.All.ToArray())
        {
            collection.LoadOffline();
            await pace.Rest();
        }

        var code = isOnline && IsLinked ? await OnOnlineLoadData() : OnOfflineLoadData();
        if (code == LogicCode.SUCCESS)
        {
            Profile!.DeviceId = DeviceId;
            PlayerService.PlayerAuthService.OnLogin();
            await schedules.Within(StartPatience);
        }

        return new ResultCode().WithLogicCode(code);
    }

    /// <summary>Loads what a newly bound account has in the cloud, or gives it what this device has. Answers as at the start.</summary>
    public async Task<ResultCode> LoadDataAfterBinding()
    {
        collections.PlayerId = Firebase.GetPlayerId();
        isCloudOurs = false;

        // Until the cloud has answered, the account may have progress that must not be overwritten.
        PlayerService.PlayerAuthService.IsSelectedConflictData = false;
        if (!await SavedCollections.LoadFromCloud(collections.All, Patience))
        {
            return new ResultCode().WithLogicCode(LogicCode.NEED_CONNECT_INTERNET);
        }

        isChoosing = true;
        return AuthCollection.SnapshotFromFirestore is null
            ? await SelectSnapshotAndSave(selectLocal: true, needReload: false)
            : new ResultCode().WithLogicCode(LogicCode.DATA_CONFLICTED);
    }

    /// <summary>
    /// Makes the side that the player chose the only one; once for each conflict. If the cloud refuses, nothing has
    /// changed and the player can choose again.
    /// </summary>
    /// <param name="selectLocal">Whether this device's copy is kept, not the cloud's.</param>
    /// <param name="needReload">Whether the features load their data again.</param>
    public async Task<ResultCode> SelectSnapshotAndSave(bool selectLocal, bool needReload)
    {
        if (!isChoosing)
        {
            return new ResultCode().WithLogicCode(LogicCode.FAILED);
        }

        isChoosing = false;
        if (selectLocal && Profile is null)
        {
            AuthCollection.SaveData(PlayerAuthHelper.CreateNewPlayerAuth());
            Profile!.IsSelectedConflictData = false;
        }

        var profile = selectLocal ? Profile! : AuthCollection.SnapshotFromFirestore!;
        profile.DeviceId = DeviceId;
        profile.Email = Firebase.GetEmail();
        if (!await collections.Choose(selectLocal))
        {
            isChoosing = true;
            return new ResultCode().WithLogicCode(LogicCode.NEED_CONNECT_INTERNET);
        }

        isCloudOurs = true;
        profile.IsSelectedConflictData = true;
        profile.OnLogin();
        AuthCollection.SaveData(profile);
        await collections.SaveToDevice();
        if (needReload)
        {
            IsStart = true;
            WorldMessenger.Pub(default(SelectSnapshotFinish));
        }

        return new ResultCode();
    }

    public void UpdateRealTime(float dt)
    {
        if (!IsStart)
        {
            return;
        }

        sinceDeviceSave += dt;
        if (sinceDeviceSave >= SAVE_DEVICE_INTERVAL && deviceSave.IsCompleted && collections.IsDeviceBehind)
        {
            sinceDeviceSave = 0;
            deviceSave = collections.SaveToDevice();
        }

        sinceCloudSave += dt;
        if (sinceCloudSave >= SAVE_FIRESTORE_INTERVAL && cloudSave.IsCompleted && collections.IsCloudBehind &&
            CanSaveOnline)
        {
            sinceCloudSave = 0;
            cloudSave = TrySaveOnline();
        }
    }

    /// <summary>
    /// Saves all changes at once: when the game is left and after a purchase. Tells whether they are safe on this device.
    /// </summary>
    public Task<bool> ForceSaveAll(bool ignoreIsCheating)
    {
        if (PlayerService.IsCheating && !ignoreIsCheating)
        {
            return Task.FromResult(false);
        }

        if (Profile is { IsSelectedConflictData: false })
        {
            Log.Error("Can not save because is IsSelectedConflictData=False");
            return Task.FromResult(false);
        }

        var saved = collections.SaveToDevice();
        if (isCloudOurs && CanSaveOnline)
        {
            collections.SaveToCloud().Forget();
        }

        return saved;
    }

    /// <summary>Deletes the account with all it has. Nothing is saved afterwards until the game starts anew.</summary>
    public Task<ResultCode> DeletePlayerAsync() => Delete(Firebase.DeleteUser);

    /// <summary>Deletes all progress but keeps the account. Nothing is saved afterwards until the game starts anew.</summary>
    public Task<ResultCode> DeletePlayer() => Delete(async () => new ResultCode().WithLogicCode(
        !IsLinked || await collections.DeleteFromCloud() ? LogicCode.SUCCESS : LogicCode.NEED_CONNECT_INTERNET));

    private int OnOfflineLoadData()
    {
        if (!IsLinked)
        {
            if (Profile is null)
            {
                CreateAccount();
            }
        }
        else if (Profile is null || collections.All.Any(static collection => collection.IsLost))
        {
            // The cloud may have what is missing here. The player decides once it can be asked.
            AuthCollection.SaveData(Profile ?? PlayerAuthHelper.CreateNewPlayerAuth());
            MarkConflict().Forget();
        }

        return LogicCode.SUCCESS;
    }

    private async Task<int> OnOnlineLoadData()
    {
        if (!await SavedCollections.LoadFromCloud([AuthCollection], Profile is null ? Patience : StartPatience))
        {
            return StartWithoutAnswer();
        }

        if (Profile is null && AuthCollection.SnapshotFromFirestore is null)
        {
            CreateAccount();
        }
        else if (IsConflicted())
        {
            await MarkConflict();
            isChoosing = await SavedCollections.LoadFromCloud(collections.All, Patience);
            return isChoosing ? LogicCode.DATA_CONFLICTED : StartWithoutAnswer();
        }
        else if (!await Restore())
        {
            return StartWithoutAnswer();
        }

        isCloudOurs = true;
        Profile!.IsSelectedConflictData = true;
        return LogicCode.SUCCESS;
    }

    // Who has their data here can play. Who has not may have it in the cloud, and must not begin anew.
    private int StartWithoutAnswer() => Profile is null ? LogicCode.NEED_CONNECT_INTERNET : OnOfflineLoadData();

    /// <summary>Takes from the cloud what this device has lost. False when it is not known whether the cloud has it.</summary>
    private async Task<bool> Restore()
    {
        var lost = collections.All.Where(collection => Profile is null || collection.IsLost).ToList();
        if (!await SavedCollections.LoadFromCloud(lost, Patience))
        {
            return false;
        }

        lost.FindAll(static collection => collection.Device is null)
            .ForEach(static collection => collection.Change(collection.Cloud));
        return true;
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

    /// <summary>Whether the cloud's copy is another device's work, or a choice was left open.</summary>
    private bool IsConflicted() =>
        AuthCollection.SnapshotFromFirestore is { } cloud &&
        (cloud.DeviceId != DeviceId || Profile is { IsSelectedConflictData: false });

    private Task MarkConflict()
    {
        if (Profile is not { } profile)
        {
            return Task.CompletedTask;
        }

        profile.IsSelectedConflictData = false;
        AuthCollection.SaveData(profile);
        return collections.SaveToDevice();
    }

    private async Task TrySaveOnline()
    {
        // Another account may have been bound while the cloud thought about it.
        if (!await SavedCollections.LoadFromCloud([AuthCollection], Patience) || !CanSaveOnline)
        {
            return;
        }

        isCloudOurs = !IsConflicted();
        await (isCloudOurs ? collections.SaveToCloud() : MarkConflict());
    }

    private async Task<ResultCode> Delete(Func<Task<ResultCode>> deleteFromCloud)
    {
        collections.IsClosed = true;
        var result = await deleteFromCloud();
        if (result.LogicCode == LogicCode.SUCCESS && !await collections.DeleteFromDevice())
        {
            result.WithLogicCode(LogicCode.FAILED);
        }

        collections.IsClosed = result.LogicCode == LogicCode.SUCCESS;
        return result;
    }
}
