using Authentication;
using FirebaseBackend;
using Platform;

namespace PlayerData;

/// <summary>The player's saves in the cloud, which other devices write too.</summary>
/// <remarks>
/// Writes use optimistic locking. The profile in the cloud carries a stamp that changes with each upload. An
/// upload names the stamps that this device knows, and the cloud refuses it if another one stands there. So
/// no device overwrites progress that it has not seen, however long it slept, wherever its folder came from,
/// and however late an answer is.
/// </remarks>
internal sealed class CloudSync(SavedCollections collections, SaveLoadService<PlayerAuthCollection> auth)
{
    // Whoever has played no longer than this without the cloud loses little by taking its side: a machine that wakes up
    // plays for a moment before it asks.
    private const int NegligibleMinutes = 5;

    // The stamp of copies that were written by a version of the game without stamps.
    private const string None = "";

    // The changes that were collected for the cloud but are not sent yet.
    private CloudUpload? waiting;

    /// <summary>How the saves in the cloud compare to this device.</summary>
    public CloudState State { get; private set; }

    /// <summary>Whether something in the cloud cannot be read, so that the player cannot choose that side.</summary>
    public bool IsUnreadable => collections.All.Any(static collection => collection.IsCloudUnreadable);

    /// <summary>Whether that is because a later version of the game wrote it.</summary>
    public bool NeedsNewerGame => IsUnreadable && PlayerAuthCollection.IsFromNewerVersion(auth.CloudDocument);

    /// <summary>Whether the cloud has nothing of this player.</summary>
    public bool IsEmpty => auth is { SnapshotFromFirestore: null, IsCloudUnreadable: false };

    /// <summary>
    /// Whether the save in the cloud goes on from where this device had stopped, so that the player would only lose
    /// progress by choosing this device.
    /// </summary>
    public bool IsNewer => Profile is { MinutesSinceUpload: <= NegligibleMinutes } profile &&
        auth.SnapshotFromFirestore?.DeviceStamps.Exists(profile.Stamps.Contains) == true;

    private static string DeviceId => PlatformServices.Current.DeviceId;

    private PlayerAuthCollection? Profile => auth.SnapshotFromDevice;

    /// <summary>
    /// Reads all collections in the cloud, so that the player can compare both sides. False if not all arrive in time.
    /// </summary>
    public Task<bool> LoadAll(double seconds) =>

        // The profile first, which has the stamp: if another device writes while the others are read, the stamp no
        // longer matches, and the choice is refused.
        Load(collections.All.OrderBy(collection => collection != auth), seconds);

    /// <summary>
    /// Forgets what was known of the cloud after a change of the account, and marks all collections for upload.
    /// </summary>
    public void Reset()
    {
        State = CloudState.Unknown;
        MarkAllForUpload();
    }

    /// <summary>Checks what the cloud has now, and reads the collections that this device lacks.</summary>
    /// <param name="seconds">Seconds to wait for the profile.</param>
    /// <param name="secondsForOthers">Seconds to wait for the other collections after it.</param>
    public async Task<CloudState> Check(double seconds, double secondsForOthers)
    {
        State = CloudState.Unknown;
        if (!await Load([auth], seconds))
        {
            return State;
        }

        if (IsEmpty)
        {
            // All collections go there together, as another device must never find only some of them.
            MarkAllForUpload();
        }
        else if (!MatchStamp())
        {
            return State = CloudState.Conflict;
        }

        var uncertain = collections.All.Where(IsUncertain).ToList();
        if (!await Load(uncertain, secondsForOthers))
        {
            return State;
        }

        if (uncertain.Exists(static collection => collection is { Device: not null, Cloud: not null }))
        {
            return State = CloudState.Conflict;
        }

        ExcludeFromUpload(static collection => collection.Cloud is not null || collection.IsCloudUnreadable);
        return State = CloudState.InSync;
    }

    /// <summary>
    /// Copies the collections that this device lacks from the cloud. Call it only before play begins.
    /// </summary>
    /// <param name="create">Creates a profile if neither side has one.</param>
    public void CopyMissing(Action create)
    {
        var isNew = Profile is null;
        foreach (var collection in collections.All.Where(static collection => collection is { Device: null, Cloud: not null }))
        {
            collection.Replace(collection.Cloud);
        }

        if (Profile is null)
        {
            create();
        }

        if (isNew && !IsEmpty)
        {
            Profile!.Stamps.Add(Find(PlayerAuthCollection.StampKey));
        }

        ExcludeFromUpload(static collection => collection.IsCloudUnreadable);
    }

    /// <summary>
    /// Excludes from uploads what this device lacks, or began anew without knowing what the cloud has: an empty
    /// collection must not overwrite what the player has earned.
    /// </summary>
    /// <param name="isThere">Whether the cloud has, or may have, a copy of the collection.</param>
    public void ExcludeFromUpload(Predicate<SaveLoadService> isThere)
    {
        if (Profile is not { } profile)
        {
            return;
        }

        string[] held = [.. collections.All.Where(collection => collection != auth && IsUncertain(collection) && isThere(collection))
            .Select(static collection => collection.CollectionName)];
        if (!held.SequenceEqual(profile.ExcludedCollections))
        {
            profile.ExcludedCollections.Clear();
            profile.ExcludedCollections.AddRange(held);
            auth.SaveData(profile);
        }
    }

    /// <summary>
    /// Prepares the upload of all changes; null if there are none. Save to the device before <see cref="Upload"/>: it
    /// must know the new stamp before the cloud does.
    /// </summary>
    public CloudUpload? PrepareUpload()
    {
        var behind = collections.All.Where(collection =>
            (collection.IsCloudBehind || waiting?.Collections.Contains(collection) == true) && !IsExcluded(collection)).ToList();
        if (collections.IsSavingDisabled || behind.Count == 0 || Profile is not { } profile)
        {
            return null;
        }

        if (!behind.Contains(auth))
        {
            behind.Add(auth);
        }

        string[] knownStamps = [.. profile.Stamps];
        AddStamp(profile);
        auth.SaveData(profile);
        behind.ForEach(static collection => collection.IsCloudBehind = false);
        return waiting = new CloudUpload(collections.PlayerId, knownStamps, behind, SavedCollections.Serialize(
            behind, static collection => collection.Device, forDevice: false),
            IsComplete: collections.All.All(collection =>
                collection.Device is null || IsExcluded(collection) || behind.Contains(collection)));
    }

    /// <summary>
    /// Uploads what was prepared last. If another device has written in the meantime, the cloud refuses it.
    /// </summary>
    public async Task Upload(CloudUpload upload)
    {
        if (upload != waiting)
        {
            return;
        }

        waiting = null;
        var state = CloudState.Unknown;
        try
        {
            state = await Write(upload.PlayerId, upload.Documents, upload.KnownStamps, upload.IsComplete)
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

        if (state == CloudState.InSync)
        {
            Profile?.Stamps.RemoveAll(upload.KnownStamps.Contains);
            Profile?.MinutesSinceUpload = 0;
            return;
        }

        State = state;
        upload.Collections.ForEach(static collection => collection.IsCloudBehind = true);
    }

    /// <summary>
    /// Replaces all collections by those of one side, as they were last read and shown. What that side lacks is
    /// deleted. False if the cloud has changed since: then it was only read again.
    /// </summary>
    /// <exception cref="CloudException">The cloud does not answer. Nothing has changed.</exception>
    public async Task<bool> Choose(bool local)
    {
        var shown = Find(PlayerAuthCollection.StampKey);
        var profile = local ? Profile! : auth.SnapshotFromFirestore!;
        AddStamp(profile);

        // If the player chose the cloud's side, only the profile is written: the rest is there already, perhaps with
        // fields of a newer version that we would lose.
        var documents = SavedCollections.Serialize(local ? collections.All : [auth], Chosen, forDevice: false);
        if (!await Write(collections.PlayerId, documents, [shown], isComplete: local))
        {
            return await LoadAll(double.PositiveInfinity)
                ? false
                : throw new CloudException("The copies there have changed, and nobody can tell how.");
        }

        foreach (var collection in collections.All)
        {
            collection.Replace(Chosen(collection));
        }

        profile.ExcludedCollections.Clear();
        profile.Stamps.RemoveRange(0, profile.Stamps.Count - 1);
        profile.MinutesSinceUpload = 0;
        State = CloudState.InSync;
        return true;

        BasePlayerComponent? Chosen(SaveLoadService collection) => local ? collection.Device : collection.Cloud;
    }

    /// <summary>
    /// Whether the cloud accepts writes now. Only a write can tell: this one deletes a document that never exists.
    /// </summary>
    public Task<bool> AcceptsWrites() => TryWrite(new Dictionary<string, byte[]?> { ["nothing"] = null });

    /// <summary>Deletes all of the player's collections in the cloud. False if that failed.</summary>
    public Task<bool> Delete() => TryWrite(SavedCollections.Serialize(collections.All, static _ => null, forDevice: false));

    /// <summary>Counts a minute of play that the cloud does not have.</summary>
    public void CountMinute() => Count(1);

    /// <summary>
    /// Counts a session that the cloud does not have as more than a moment: rest pay and gifts take only seconds.
    /// </summary>
    public void CountSession() => Count(Math.Max(NegligibleMinutes - (Profile?.MinutesSinceUpload ?? 0), 0) + 1);

    private void MarkAllForUpload()
    {
        foreach (var collection in collections.All)
        {
            collection.IsCloudBehind = collection.Device is not null;
        }
    }

    private void Count(int minutes)
    {
        if (Profile is { } profile)
        {
            profile.MinutesSinceUpload += minutes;
            auth.IsDeviceBehind = true;
        }
    }

    private static async Task<bool> Load(IEnumerable<SaveLoadService> collections, double seconds)
    {
        var answers = Task.WhenAll(collections.Select(static collection => collection.LoadOnline()));
        return await answers.Within(seconds) && Array.TrueForAll(await answers, static isKnown => isKnown);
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

    private Task<bool> Write(string playerId, IReadOnlyDictionary<string, byte[]?> documents, string[] knownStamps, bool isComplete) =>
        Singleton.Of<FirebaseService>().SetDocuments(
            playerId,
            documents,
            new WritePrecondition(auth.CollectionName, PlayerAuthCollection.StampKey, knownStamps, CanBegin: isComplete));

    private static void AddStamp(PlayerAuthCollection profile)
    {
        profile.DeviceId = DeviceId;
        profile.Email = Singleton.Of<FirebaseService>().GetEmail();
        var stamp = $"{DeviceId}/{Guid.NewGuid():N}";
        profile.Stamps.Add(stamp);
        profile.DeviceStamps.RemoveAll(static old => old.StartsWith(DeviceId, StringComparison.Ordinal));
        profile.DeviceStamps.Add(stamp);
    }

    private string Find(string key) => auth.CloudDocument.GetValueOrDefault(key) as string ?? "";

    private bool IsExcluded(SaveLoadService collection) => Profile?.ExcludedCollections.Contains(collection.CollectionName) == true;

    private bool IsUncertain(SaveLoadService collection) => collection.Device is null || IsExcluded(collection);

    /// <summary>Whether this device has all that the cloud has, which the stamp there tells.</summary>
    private bool MatchStamp()
    {
        if (Profile is not { } profile)
        {
            return collections.All.All(static collection => collection.Device is null);
        }

        var stamp = Find(PlayerAuthCollection.StampKey);
        if (stamp == None && profile.Stamps.Count == 0 && auth.SnapshotFromFirestore?.DeviceId == DeviceId)
        {
            profile.Stamps.Add(None);
        }

        if (!profile.IsSelectedConflictData || !profile.Stamps.Contains(stamp))
        {
            return false;
        }

        // The uploads with the other stamps never reached the cloud.
        profile.Stamps.RemoveAll(other => other != stamp);
        return true;
    }
}
