using Authentication;
using FirebaseBackend;
using Platform;

namespace PlayerData;

/// <summary>The player's copies in the cloud, which other devices write too.</summary>
/// <remarks>
/// The profile there carries a stamp that changes with each round of saving. A round names those that this device knows;
/// where another one stands, the cloud takes nothing. So nobody writes over what they have not seen, however long their
/// device slept, wherever its folder came from, and however late an answer is.
/// </remarks>
internal sealed class CloudCopies(SavedCollections collections, SaveLoadService<PlayerAuthCollection> auth)
{
    // Whoever has played no longer than this without the cloud loses little by taking its side: a machine that wakes up
    // plays for a moment before it asks.
    private const int Moment = 5;

    // The stamp of copies that were written by a version of the game without stamps.
    private const string None = "";

    // The changes that were collected for the cloud but are not sent yet.
    private CloudRound? waiting;

    /// <summary>What this device knows of them.</summary>
    public CloudSide Side { get; private set; }

    /// <summary>Whether something there cannot be read, so that nobody can choose that side.</summary>
    public bool IsUnreadable => collections.All.Any(static collection => collection.IsCloudUnreadable);

    /// <summary>Whether that is because a later game wrote it.</summary>
    public bool NeedsNewerGame => IsUnreadable && PlayerAuthCollection.IsOfLaterGame(auth.CloudDocument);

    /// <summary>Whether the player has nothing there at all.</summary>
    public bool IsEmpty => auth is { SnapshotFromFirestore: null, IsCloudUnreadable: false };

    /// <summary>
    /// Whether somebody only went on there from where this device had stopped, so that choosing its own side would lose
    /// what was done since.
    /// </summary>
    public bool IsNewer => Profile is { MinutesAlone: <= Moment } profile &&
        auth.SnapshotFromFirestore?.Ends.Exists(profile.Stamps.Contains) == true;

    private static string DeviceId => PlatformServices.Current.DeviceId;

    private PlayerAuthCollection? Profile => auth.SnapshotFromDevice;

    /// <summary>Reads all of them, as the player has to see them to choose. False when not all are known in time.</summary>
    public Task<bool> LoadAll(double seconds) =>

        // The profile first, which has the stamp: if another device writes while the others are read, the stamp no longer
        // matches, and the choice is refused.
        Load(collections.All.OrderBy(collection => collection != auth), seconds);

    /// <summary>Forgets what is known, as the account is another one. It lacks everything.</summary>
    public void Forget()
    {
        Side = CloudSide.Unknown;
        MissAll();
    }

    /// <summary>Asks what is there now, and reads what this device lacks.</summary>
    /// <param name="seconds">How long the first answer may take.</param>
    /// <param name="patience">How long the others may take after it.</param>
    public async Task<CloudSide> Ask(double seconds, double patience)
    {
        Side = CloudSide.Unknown;
        if (!await Load([auth], seconds))
        {
            return Side;
        }

        if (IsEmpty)
        {
            // Another device must never find half a player there.
            MissAll();
        }
        else if (!Recognise())
        {
            return Side = CloudSide.Other;
        }

        var uncertain = collections.All.Where(IsUncertain).ToList();
        if (!await Load(uncertain, patience))
        {
            return Side;
        }

        if (uncertain.Exists(static collection => collection is { Device: not null, Cloud: not null }))
        {
            return Side = CloudSide.Other;
        }

        HoldBack(static collection => collection.Cloud is not null || collection.IsCloudUnreadable);
        return Side = CloudSide.Known;
    }

    /// <summary>Gives the device what it lacks. Only before anybody plays with it.</summary>
    /// <param name="create">Makes a profile where there is none.</param>
    public void TakeMissing(Action create)
    {
        var isNew = Profile is null;
        foreach (var collection in collections.All.Where(static collection => collection is { Device: null, Cloud: not null }))
        {
            collection.Change(collection.Cloud);
        }

        if (Profile is null)
        {
            create();
        }

        if (isNew && !IsEmpty)
        {
            Profile!.Stamps.Add(Find(PlayerAuthCollection.StampKey));
        }

        HoldBack(static collection => collection.IsCloudUnreadable);
    }

    /// <summary>
    /// Keeps out of the cloud what the device lacks now or began without knowing what is there: a new beginning must not
    /// take the place of what somebody has earned.
    /// </summary>
    /// <param name="isThere">Whether the cloud has, or may have, something in that place.</param>
    public void HoldBack(Predicate<SaveLoadService> isThere)
    {
        if (Profile is not { } profile)
        {
            return;
        }

        string[] held = [.. collections.All.Where(collection => collection != auth && IsUncertain(collection) && isThere(collection))
            .Select(static collection => collection.CollectionName)];
        if (!held.SequenceEqual(profile.BegunAnew))
        {
            profile.BegunAnew.Clear();
            profile.BegunAnew.AddRange(held);
            auth.SaveData(profile);
        }
    }

    /// <summary>
    /// Takes down what the cloud has still to get; none if there is nothing. The device has to save before it is sent:
    /// it must know the new stamp when the cloud does.
    /// </summary>
    public CloudRound? Begin()
    {
        var behind = collections.All.Where(collection =>
            (collection.IsCloudBehind || waiting?.Collections.Contains(collection) == true) && !IsBegunAnew(collection)).ToList();
        if (collections.IsClosed || behind.Count == 0 || Profile is not { } profile)
        {
            return null;
        }

        if (!behind.Contains(auth))
        {
            behind.Add(auth);
        }

        string[] known = [.. profile.Stamps];
        Sign(profile);
        auth.SaveData(profile);
        behind.ForEach(static collection => collection.IsCloudBehind = false);
        return waiting = new CloudRound(collections.PlayerId, known, behind, SavedCollections.TakeDown(
            behind, static collection => collection.Device, forDevice: false),
            IsWhole: collections.All.All(collection =>
                collection.Device is null || IsBegunAnew(collection) || behind.Contains(collection)));
    }

    /// <summary>Sends what was taken down last. If another device was there first, the cloud stays as it is.</summary>
    public async Task Send(CloudRound round)
    {
        if (round != waiting)
        {
            return;
        }

        waiting = null;
        var side = CloudSide.Unknown;
        try
        {
            side = await Write(round.PlayerId, round.Documents, round.Known, round.IsWhole) ? CloudSide.Known : CloudSide.Other;
        }
        catch (CloudException error)
        {
            Log.Error($"[SAVE TO FIRESTORE] {error.Message}");
        }

        if (round.PlayerId != collections.PlayerId)
        {
            return;
        }

        if (side == CloudSide.Known)
        {
            Profile?.Stamps.RemoveAll(round.Known.Contains);
            Profile?.MinutesAlone = 0;
            return;
        }

        Side = side;
        round.Collections.ForEach(static collection => collection.IsCloudBehind = true);
    }

    /// <summary>
    /// Makes the copies of one side the player's, as they were last read and shown. What that side lacks is gone. False
    /// when the cloud has changed since: it is read anew then, and nothing else has changed.
    /// </summary>
    /// <exception cref="CloudException">The cloud does not answer. Nothing has changed.</exception>
    public async Task<bool> Choose(bool local)
    {
        var shown = Find(PlayerAuthCollection.StampKey);
        var profile = local ? Profile! : auth.SnapshotFromFirestore!;
        Sign(profile);

        // If the player chose the cloud's side, only the profile is written: the rest is there already, perhaps with
        // fields of a newer version that we would lose.
        var documents = SavedCollections.TakeDown(local ? collections.All : [auth], Chosen, forDevice: false);
        if (!await Write(collections.PlayerId, documents, [shown], isWhole: local))
        {
            return await LoadAll(double.PositiveInfinity)
                ? false
                : throw new CloudException("The copies there have changed, and nobody can tell how.");
        }

        foreach (var collection in collections.All)
        {
            collection.Change(Chosen(collection));
        }

        profile.BegunAnew.Clear();
        profile.Stamps.RemoveRange(0, profile.Stamps.Count - 1);
        profile.MinutesAlone = 0;
        Side = CloudSide.Known;
        return true;

        BasePlayerComponent? Chosen(SaveLoadService collection) => local ? collection.Device : collection.Cloud;
    }

    /// <summary>Whether the cloud takes anything now. Only a change tells; this one takes away what is never there.</summary>
    public Task<bool> IsTaking() => TryWrite(new Dictionary<string, byte[]?> { ["nothing"] = null });

    /// <summary>Deletes all of them. False when the cloud refused.</summary>
    public Task<bool> Delete() => TryWrite(SavedCollections.TakeDown(collections.All, static _ => null, forDevice: false));

    /// <summary>Counts another minute that only this device has.</summary>
    public void CountMinute() => Count(1);

    /// <summary>Counts a visit of which the cloud has not heard: rest pay and gifts take less than a minute.</summary>
    public void CountVisit() => Count(Math.Max(Moment - (Profile?.MinutesAlone ?? 0), 0) + 1);

    private void MissAll()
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
            profile.MinutesAlone += minutes;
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

    private Task<bool> Write(string playerId, IReadOnlyDictionary<string, byte[]?> documents, string[] known, bool isWhole) =>
        Singleton.Of<FirebaseService>().SetDocuments(
            playerId, documents, new CloudMark(auth.CollectionName, PlayerAuthCollection.StampKey, known, CanBegin: isWhole));

    private static void Sign(PlayerAuthCollection profile)
    {
        profile.DeviceId = DeviceId;
        profile.Email = Singleton.Of<FirebaseService>().GetEmail();
        var stamp = $"{DeviceId}/{Guid.NewGuid():N}";
        profile.Stamps.Add(stamp);
        profile.Ends.RemoveAll(static end => end.StartsWith(DeviceId, StringComparison.Ordinal));
        profile.Ends.Add(stamp);
    }

    private string Find(string key) => auth.CloudDocument.GetValueOrDefault(key) as string ?? "";

    private bool IsBegunAnew(SaveLoadService collection) => Profile?.BegunAnew.Contains(collection.CollectionName) == true;

    private bool IsUncertain(SaveLoadService collection) => collection.Device is null || IsBegunAnew(collection);

    /// <summary>Whether this device holds all that the cloud has, by the stamp there.</summary>
    private bool Recognise()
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

        // The rounds of saving with the other stamps never reached the cloud.
        profile.Stamps.RemoveAll(other => other != stamp);
        return true;
    }
}
