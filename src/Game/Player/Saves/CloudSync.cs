using Authentication;
using FirebaseBackend;
using Platform;

namespace PlayerData;

/// <summary>
/// Synchronises the player's collections with the cloud. Optimistic locking keeps a device from overwriting progress
/// of another one that it has not seen.
/// </summary>
/// <remarks>
/// The cloud has one document for each collection: its collection is the <see cref="SaveLoadService.CollectionName"/>,
/// its id the player's id, its content that of <see cref="SavedFields"/>. The profile, player_auth, also has these values:
/// <code>
/// in the cloud and on this device
///   stamp                      identifies the last upload: device id, slash, random number. Only the cloud's is read
///   ends                       the last stamp of each device whose progress is part of this save (DeviceUploadStamps)
///   device_id, game_version    the device and the version of the game that wrote this profile
/// only on this device
///   stamps                     the uploads that this device knows: if the cloud's stamp is one of them, it has nothing new
///                              (KnownUploadStamps)
///   begun_anew                 the collections that are not uploaded, see ExcludeFromUpload (ExcludedCollections)
///   minutes_alone              minutes played since the last upload that succeeded (MinutesSinceUpload)
///   is_selected_conflict_data  false while the player has to choose a side, or may have to once the cloud answers
/// </code>
/// An upload:
/// <code>
/// 1. Check reads the profile in the cloud. If there is none, all collections are uploaded, else those that changed. The
///    first upload after a start also has all of them.
/// 2. PrepareUpload adds a new stamp to "stamps", and serialises the collections together with the profile.
/// 3. The device saves its profile, so that it knows the new stamp even if it stops during the next step.
/// 4. Upload sends all documents at once. The cloud writes all of them if its stamp is one that "stamps" held before
///    step 2, or if it has no profile and the upload is complete. Otherwise it writes none.
/// 5. If it has written them, "stamps" keeps only the new stamp. If no answer came, the old ones stay too, as the
///    documents may have arrived or not. The next Check finds out which, and the collections are uploaded again.
/// ForceSaveAll, as when the game ends and after a purchase, leaves out step 1, and begins steps 3 and 4 together.
/// </code>
/// Each of these is a conflict. Nothing is uploaded then until the player has chosen a side:
/// <code>
/// - The stamp in the cloud is not in "stamps": another device has uploaded since.
/// - The cloud has a profile and this device has none, but other collections.
/// - This device began a collection anew while it did not know that the cloud has one, too.
/// - The cloud has a profile, and is_selected_conflict_data is false: an earlier conflict is not settled, or the account
///   was just bound.
/// </code>
/// The side that the player chooses is uploaded with a new stamp. To settle a conflict by hand in favour of this device, add
/// the stamp of the cloud to "stamps", empty "begun_anew", and set is_selected_conflict_data to true.
/// </remarks>
internal sealed class CloudSync(SavedCollections collections, SaveLoadService<PlayerAuthCollection> auth)
{
    // If this device was played for at most this many minutes without the cloud, choosing the cloud's copy loses
    // little. A few minutes can pass like that when a computer wakes up: the game continues before it has asked the
    // cloud.
    private const int NegligibleOfflineMinutes = 5;

    // The stamp of saves that were uploaded by a version of the game without stamps.
    private const string LegacyStamp = "";

    // The upload that was prepared last, until it is sent.
    private CloudUpload? preparedUpload;

    /// <summary>How the saves in the cloud compare to this device.</summary>
    public CloudState State { get; private set; }

    /// <summary>
    /// Whether something in the cloud cannot be read, so that the player cannot choose the cloud's data.
    /// </summary>
    public bool IsCloudUnreadable => collections.All.Any(static collection => collection.IsCloudUnreadable);

    /// <summary>Whether something in the cloud cannot be read because a later version of the game wrote it.</summary>
    public bool NeedsNewerGame => IsCloudUnreadable && PlayerAuthCollection.IsFromNewerVersion(auth.CloudDocument);

    /// <summary>Whether the cloud has no profile of this player.</summary>
    public bool IsCloudEmpty => auth is { SnapshotFromFirestore: null, IsCloudUnreadable: false };

    /// <summary>
    /// Whether another device has continued the game from this device's last upload, and this device has hardly been
    /// played since. The player would only lose progress by choosing this device.
    /// </summary>
    public bool IsCloudNewer => Profile is { MinutesSinceUpload: <= NegligibleOfflineMinutes } profile &&
        auth.SnapshotFromFirestore?.DeviceUploadStamps.Exists(profile.KnownUploadStamps.Contains) == true;

    private static string DeviceId => PlatformServices.Current.DeviceId;

    private PlayerAuthCollection? Profile => auth.SnapshotFromDevice;

    /// <summary>
    /// Reads all collections in the cloud, so that the player can compare them to those of this device. Returns false
    /// if not all arrive in time.
    /// </summary>
    public Task<bool> LoadAll(double timeout) =>

        // The profile, which has the stamp, is read first: if another device uploads while the other collections are
        // read, the stamp no longer matches, and the cloud refuses the player's choice.
        LoadFromCloud(collections.All.OrderBy(collection => collection != auth), timeout);

    /// <summary>
    /// Forgets what was known of the cloud after a change of the account, and marks all collections for upload.
    /// </summary>
    public void Reset()
    {
        State = CloudState.Unknown;
        MarkAllForUpload();
    }

    /// <summary>Checks what the cloud has now, and reads the collections that this device lacks.</summary>
    /// <param name="profileTimeout">Seconds to wait for the profile.</param>
    /// <param name="collectionTimeout">Seconds to wait for the other collections after it.</param>
    public async Task<CloudState> Check(double profileTimeout, double collectionTimeout)
    {
        State = CloudState.Unknown;
        if (!await LoadFromCloud([auth], profileTimeout))
        {
            return State;
        }

        if (IsCloudEmpty)
        {
            // All collections are uploaded together, as another device must never find only some of them.
            MarkAllForUpload();
        }
        else if (!KnowsCloudStamp())
        {
            return State = CloudState.Conflict;
        }

        var collectionsToCheck = collections.All.Where(IsMissingOrExcluded).ToList();
        if (!await LoadFromCloud(collectionsToCheck, collectionTimeout))
        {
            return State;
        }

        if (collectionsToCheck.Exists(static collection => collection is { DeviceData: not null, CloudData: not null }))
        {
            return State = CloudState.Conflict;
        }

        ExcludeFromUpload(static collection => collection.CloudData is not null || collection.IsCloudUnreadable);
        return State = CloudState.InSync;
    }

    /// <summary>
    /// Copies the collections that this device lacks from the cloud. Call it only before play begins.
    /// </summary>
    /// <param name="createProfile">Creates a profile if neither this device nor the cloud has one.</param>
    public void CopyMissingFromCloud(Action createProfile)
    {
        var hadNoProfile = Profile is null;
        foreach (var collection in collections.All.Where(static collection => collection is { DeviceData: null, CloudData: not null }))
        {
            collection.Replace(collection.CloudData);
        }

        if (Profile is null)
        {
            createProfile();
        }

        if (hadNoProfile && !IsCloudEmpty)
        {
            Profile!.KnownUploadStamps.Add(FindInCloudProfile(PlayerAuthCollection.UploadStampKey));
        }

        ExcludeFromUpload(static collection => collection.IsCloudUnreadable);
    }

    /// <summary>
    /// Keeps a collection out of uploads if this device lacks it, or began it anew without knowing what the cloud has: an
    /// empty collection must not overwrite what the player has earned.
    /// </summary>
    /// <param name="isInCloud">Whether the cloud has, or may have, a copy of the collection.</param>
    public void ExcludeFromUpload(Predicate<SaveLoadService> isInCloud)
    {
        if (Profile is not { } profile)
        {
            return;
        }

        string[] excludedNames = [.. collections.All
            .Where(collection => collection != auth && IsMissingOrExcluded(collection) && isInCloud(collection))
            .Select(static collection => collection.CollectionName)];
        if (!excludedNames.SequenceEqual(profile.ExcludedCollections))
        {
            profile.ExcludedCollections.Clear();
            profile.ExcludedCollections.AddRange(excludedNames);
            auth.SaveData(profile);
        }
    }

    /// <summary>
    /// Prepares the upload of all changes; null if there are none. Save to the device before <see cref="Upload"/>, so
    /// that it knows the new stamp before the cloud does.
    /// </summary>
    public CloudUpload? PrepareUpload()
    {
        var changedCollections = collections.All.Where(collection =>
            (collection.HasChangesForCloud || preparedUpload?.Collections.Contains(collection) == true) &&
            !IsExcludedFromUpload(collection)).ToList();
        if (collections.IsSavingDisabled || changedCollections.Count == 0 || Profile is not { } profile)
        {
            return null;
        }

        if (!changedCollections.Contains(auth))
        {
            changedCollections.Add(auth);
        }

        string[] knownStamps = [.. profile.KnownUploadStamps];
        AddStamp(profile);
        auth.SaveData(profile);
        changedCollections.ForEach(static collection => collection.HasChangesForCloud = false);
        return preparedUpload = new CloudUpload(collections.PlayerId, knownStamps, changedCollections, SavedCollections.Serialize(
            changedCollections, static collection => collection.DeviceData, forDevice: false),
            IsComplete: collections.All.All(collection =>
                collection.DeviceData is null || IsExcludedFromUpload(collection) || changedCollections.Contains(collection)));
    }

    /// <summary>
    /// Sends an upload, unless a later one, which includes it, has been prepared. If another device has uploaded in the
    /// meantime, the cloud refuses it.
    /// </summary>
    public async Task Upload(CloudUpload upload)
    {
        if (upload != preparedUpload)
        {
            return;
        }

        preparedUpload = null;
        var uploadState = CloudState.Unknown;
        try
        {
            uploadState = await WriteIfUnchanged(upload.PlayerId, upload.Documents, upload.KnownUploadStamps, upload.IsComplete)
                ? CloudState.InSync
                : CloudState.Conflict;
        }
        catch (CloudException error)
        {
            Log.Error($"[SAVE TO FIRESTORE] {error.Message}");
        }

        if (upload.PlayerId != collections.PlayerId)
        {
            return;
        }

        if (uploadState == CloudState.InSync)
        {
            Profile?.KnownUploadStamps.RemoveAll(upload.KnownUploadStamps.Contains);
            Profile?.MinutesSinceUpload = 0;
            return;
        }

        State = uploadState;
        upload.Collections.ForEach(static collection => collection.HasChangesForCloud = true);
    }

    /// <summary>
    /// Replaces all collections by those of this device or of the cloud, as they were last read and shown. Collections
    /// that the chosen side lacks are deleted. If the cloud has changed since, this only reads it again, and returns
    /// false.
    /// </summary>
    /// <param name="isLocal">Whether this device's side is kept, not the cloud's.</param>
    /// <exception cref="CloudException">The cloud does not answer. Nothing has changed.</exception>
    public async Task<bool> ChooseSave(bool isLocal)
    {
        // Another read of the cloud may end before the write does, and replace these copies.
        var shownCloudData = collections.All.ToDictionary(static collection => collection, static collection => collection.CloudData);
        var shownCloudStamp = FindInCloudProfile(PlayerAuthCollection.UploadStampKey);
        var chosenProfile = isLocal ? Profile! : auth.SnapshotFromFirestore!;
        AddStamp(chosenProfile);

        // If the player chose the cloud's side, only the profile is written, as the cloud has the other collections already.
        var documents = SavedCollections.Serialize(isLocal ? collections.All : [auth], GetChosenData, forDevice: false);
        if (!await WriteIfUnchanged(collections.PlayerId, documents, [shownCloudStamp], isComplete: isLocal))
        {
            return await LoadAll(double.PositiveInfinity)
                ? false
                : throw new CloudException("The saves in the cloud have changed, and cannot be read again.");
        }

        foreach (var collection in collections.All)
        {
            collection.Replace(GetChosenData(collection));
        }

        chosenProfile.ExcludedCollections.Clear();
        chosenProfile.KnownUploadStamps.RemoveRange(0, chosenProfile.KnownUploadStamps.Count - 1);
        chosenProfile.MinutesSinceUpload = 0;
        State = CloudState.InSync;
        return true;

        BasePlayerComponent? GetChosenData(SaveLoadService collection) =>
            isLocal ? collection.DeviceData : shownCloudData.GetValueOrDefault(collection);
    }

    /// <summary>
    /// Whether the cloud accepts writes now. Only a write can show that: this one deletes a document that never exists.
    /// </summary>
    public Task<bool> AcceptsWrites() => TryWrite(new Dictionary<string, byte[]?> { ["nothing"] = null });

    /// <summary>Deletes all of the player's collections in the cloud. False if that failed.</summary>
    public Task<bool> DeleteAll() => TryWrite(SavedCollections.Serialize(collections.All, static _ => null, forDevice: false));

    /// <summary>Counts a minute that was played since the last upload.</summary>
    public void CountMinuteSinceUpload() => AddMinutesSinceUpload(1);

    /// <summary>
    /// Raises the minutes since the last upload above <see cref="NegligibleOfflineMinutes"/>, however short the session
    /// without the cloud is: the player can claim idle rewards and gifts within seconds.
    /// </summary>
    public void CountOfflineSession() =>
        AddMinutesSinceUpload(Math.Max(NegligibleOfflineMinutes - (Profile?.MinutesSinceUpload ?? 0), 0) + 1);

    private void MarkAllForUpload()
    {
        foreach (var collection in collections.All)
        {
            collection.HasChangesForCloud = collection.DeviceData is not null;
        }
    }

    private void AddMinutesSinceUpload(int minutes)
    {
        if (Profile is { } profile)
        {
            profile.MinutesSinceUpload += minutes;
            auth.HasUnsavedChanges = true;
        }
    }

    private static async Task<bool> LoadFromCloud(IEnumerable<SaveLoadService> collections, double timeout)
    {
        var loadTask = Task.WhenAll(collections.Select(static collection => collection.LoadOnline()));
        return await loadTask.EndsWithin(timeout) && Array.TrueForAll(await loadTask, static isLoaded => isLoaded);
    }

    private async Task<bool> TryWrite(IReadOnlyDictionary<string, byte[]?> documents)
    {
        try
        {
            return await Singleton.Of<FirebaseService>().SetDocuments(collections.PlayerId, documents);
        }
        catch (CloudException error)
        {
            Log.Error($"[SAVE TO FIRESTORE] {error.Message}");
            return false;
        }
    }

    private Task<bool> WriteIfUnchanged(
        string playerId, IReadOnlyDictionary<string, byte[]?> documents, string[] knownStamps, bool isComplete) =>
        Singleton.Of<FirebaseService>().SetDocuments(
            playerId,
            documents,
            new WritePrecondition(auth.CollectionName, PlayerAuthCollection.UploadStampKey, knownStamps, AllowsMissing: isComplete));

    private static void AddStamp(PlayerAuthCollection profile)
    {
        profile.DeviceId = DeviceId;
        profile.Email = Singleton.Of<FirebaseService>().GetEmail();
        var newStamp = $"{DeviceId}/{Guid.NewGuid():N}";
        profile.KnownUploadStamps.Add(newStamp);
        profile.DeviceUploadStamps.RemoveAll(static deviceStamp => deviceStamp.StartsWith(DeviceId, StringComparison.Ordinal));
        profile.DeviceUploadStamps.Add(newStamp);
    }

    private string FindInCloudProfile(string key) => auth.CloudDocument.GetValueOrDefault(key) as string ?? "";

    private bool IsExcludedFromUpload(SaveLoadService collection) =>
        Profile?.ExcludedCollections.Contains(collection.CollectionName) == true;

    private bool IsMissingOrExcluded(SaveLoadService collection) => collection.DeviceData is null || IsExcludedFromUpload(collection);

    /// <summary>Whether this device has all progress that the cloud has, judged by the cloud's stamp.</summary>
    private bool KnowsCloudStamp()
    {
        if (Profile is not { } profile)
        {
            return collections.All.All(static collection => collection.DeviceData is null);
        }

        var cloudStamp = FindInCloudProfile(PlayerAuthCollection.UploadStampKey);
        if (cloudStamp == LegacyStamp && profile.KnownUploadStamps.Count == 0 && auth.SnapshotFromFirestore?.DeviceId == DeviceId)
        {
            profile.KnownUploadStamps.Add(LegacyStamp);
        }

        if (!profile.IsSelectedConflictData || !profile.KnownUploadStamps.Contains(cloudStamp))
        {
            return false;
        }

        // The uploads with the other stamps came before this one, or never reached the cloud.
        profile.KnownUploadStamps.RemoveAll(other => other != cloudStamp);
        return true;
    }
}
