namespace Engine;

// FILES IN THE FOLDER
//
//   x.save     the file with the name x; SafeFile describes its format and its copies. The name is in lower case, and
//              escaped as in a URL (%20 for a space). An underscore follows the names of Windows devices (con_.save).
//   journal    the changes that are not in the files yet; Journal describes its format. They are newer than the files.
//   replaced   a folder with copies of files that another program has put here while the game was open
//
// Each write is appended to the journal, which costs one access to the disk for all files that are written together.
// The changes are written into the files when the journal is longer than 4 MB and when the game ends, or, if it was
// killed, when it starts again. The journal is then emptied.

/// <summary>
/// The saved files of this device. They stay intact when the program or the machine stops while writing, and damage to
/// one of them does not affect the others.
/// </summary>
/// <remarks>Files are written in order on another thread, and reading waits for all earlier writes.</remarks>
public sealed class Storage : IDisposable
{
    private const long MaxJournalLength = 4 << 20;
    private const long MinFreeSpace = 1 << 20;

    private readonly Dictionary<string, SafeFile> files = [];

    // Protects lastWrite, the end of the queue of writes.
    private readonly Lock queueLock = new();

    // Protects the files and all other fields.
    private readonly Lock diskLock = new();
    private readonly Journal journal;

    // The changes that are in the journal, but not in the files yet. Null means deleted.
    private readonly Dictionary<string, byte[]?> pendingChanges = [];

    // The content and the stamp of each file that this game has read, written, deleted or found missing. With them, the
    // files can be restored after another program has deleted, moved or replaced the folder of a running game.
    private readonly Dictionary<string, (byte[]? Content, (DateTime, long)? Stamp)> knownFiles = [];

    // The names of files that are damaged in all copies; an empty name for the journal.
    private readonly HashSet<string> damagedFiles = [];
    private Task lastWrite = Task.CompletedTask;
    private bool isOpen;

    public Storage(string folder)
    {
        Folder = Path.GetFullPath(folder);

        // File names end in .save, so none of them can be this file.
        journal = new Journal(Path.Combine(Folder, "journal"));

        // Opens the journal in the background, before the first file is read.
        Enqueue(static () => { });
    }

    public string Folder { get; }

    /// <summary>
    /// Called when the disk is full. Deletes caches, so that the files can still be written.
    /// </summary>
    public Action? FreeDiskSpace { get; set; }

    /// <summary>
    /// Whether saved data is lost, because all copies of a file that was read are damaged, or the journal is. The damaged
    /// files are kept with the ending .bad.
    /// </summary>
    public bool HasLostData
    {
        get
        {
            Flush();
            lock (diskLock)
            {
                return damagedFiles.Count > 0;
            }
        }
    }

    /// <summary>Whether a file could not be used because another program has locked it.</summary>
    public static bool IsLocked(Exception error) =>
        // Windows: sharing violation (32) and lock violation (33). EAGAIN: 11 on Linux, 35 on macOS.
        (error.HResult & 0xFFFF) is 32 or 33 or 11 or 35;

    /// <summary>
    /// Replaces the content of a file. The task ends when it is safe on the disk, and fails if it cannot be written.
    /// </summary>
    /// <param name="name">Any name. Upper and lower case are not distinguished.</param>
    /// <param name="content">The new content. The array must not be changed afterwards.</param>
    public Task Write(string name, byte[] content) => Write(new Dictionary<string, byte[]?> { [name] = content });

    /// <summary>
    /// Writes several files atomically: if the program or the machine stops meanwhile, either all of them have their
    /// new content, or all of them their old one.
    /// </summary>
    /// <param name="contents">The new content of each file by its name; null deletes the file.</param>
    public Task Write(IReadOnlyDictionary<string, byte[]?> contents)
    {
        var byFileName = contents.ToDictionary(static file => ToFileName(file.Key), static file => file.Value);
        return Enqueue(() => AddToJournal(byFileName));
    }

    /// <summary>Deletes a file.</summary>
    public Task Delete(string name) => Write(new Dictionary<string, byte[]?> { [name] = null });

    /// <summary>Reads a file. Returns null if there is none, or if it is damaged.</summary>
    /// <param name="name">The name under which it was written.</param>
    /// <param name="parse">Parses the content, and throws if it cannot be parsed.</param>
    /// <exception cref="IOException">The file cannot be read now.</exception>
    /// <exception cref="UnauthorizedAccessException">The program has no permission to read the file.</exception>
    public T? Read<T>(string name, Func<byte[], T> parse)
        where T : class
    {
        Flush();
        name = ToFileName(name);
        lock (diskLock)
        {
            return Retry(ReadNow);
        }

        T? ReadNow()
        {
            Open();
            if (pendingChanges.TryGetValue(name, out var content))
            {
                return content is null ? null : parse(content);
            }

            // The stamp is taken before reading. If the file is replaced in between, FindExternalChanges notices the
            // difference.
            var file = GetFile(name);
            var stamp = file.Stamp;
            if (stamp is null)
            {
                knownFiles.TryAdd(name, (null, null));
            }

            var result = file.Read(Parse, out var isLost);
            if (isLost)
            {
                damagedFiles.Add(name);
            }

            return result;

            T Parse(byte[] bytes)
            {
                var parsed = parse(bytes);
                knownFiles[name] = (bytes, stamp);
                return parsed;
            }
        }
    }

    /// <summary>Waits until everything written so far is on the disk.</summary>
    public void Flush()
    {
        Task lastQueued;
        lock (queueLock)
        {
            lastQueued = lastWrite;
        }

        // Unlike Wait, this does not throw: a write that failed is reported by the task that its caller got.
        Task.WaitAny(lastQueued);
    }

    public void Dispose()
    {
        Flush();
        lock (diskLock)
        {
            try
            {
                Open();
                if (FindExternalChanges() is { Count: > 0 } changedFiles)
                {
                    AddToJournal(changedFiles);
                }

                WriteFiles();
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // The journal stays. The next start writes its changes into the files.
                Log.Warning(error.Message);
            }

            journal.Dispose();
        }
    }

    // The result never leads out of the folder, and is never a device of Windows. No two results differ only by case,
    // which some file systems ignore.
    private static string ToFileName(string name)
    {
        var escapedName = Uri.EscapeDataString(name.ToLowerInvariant());
        var isDeviceName = escapedName is "con" or "prn" or "aux" or "nul" or ['c', 'o', 'm', _] or ['l', 'p', 't', _];
        return escapedName + (isDeviceName ? "_.save" : ".save");
    }

    // The player may have copied the journal from an untrusted source: only names that ToFileName returns are accepted,
    // so that no file outside of the folder is written.
    private static bool IsFileName(string file) =>
        file.EndsWith(".save", StringComparison.Ordinal) && ToFileName(Uri.UnescapeDataString(file[..^".save".Length])) == file;

    private SafeFile GetFile(string name)
    {
        if (!files.TryGetValue(name, out var file))
        {
            files[name] = file = new SafeFile(Path.Combine(Folder, name));
        }

        return file;
    }

    private Task Enqueue(Action work)
    {
        lock (queueLock)
        {
            return lastWrite = lastWrite.ContinueWith(_ => Work(), CancellationToken.None, TaskContinuationOptions.None,
                TaskScheduler.Default);
        }

        void Work()
        {
            lock (diskLock)
            {
                Retry(() =>
                {
                    Open();
                    work();
                    return true;
                });
            }
        }
    }

    /// <summary>
    /// Calls a function, and again for up to 0.4 s while another program, such as a virus scanner, has the file locked.
    /// </summary>
    private static T Retry<T>(Func<T> work)
    {
        for (var wait = 25; ; wait *= 2)
        {
            try
            {
                return work();
            }
            catch (IOException error) when (wait <= 200 && IsLocked(error))
            {
                Thread.Sleep(wait);
            }
        }
    }

    /// <summary>
    /// Reads the journal on first use, and writes the changes that a killed game has left there into the files.
    /// </summary>
    private void Open()
    {
        if (isOpen)
        {
            return;
        }

        var changes = journal.Read(out var isDamaged);
        foreach (var (name, content) in changes.Where(static change => IsFileName(change.Name)))
        {
            pendingChanges[name] = content;
        }

        if (isDamaged)
        {
            damagedFiles.Add("");
        }

        isOpen = true;
        if (pendingChanges.Count > 0)
        {
            WriteFiles();
        }
    }

    /// <summary>
    /// Finds the files that another program has changed or deleted since this game read or wrote them. Returns the
    /// content with which the game has to restore them: otherwise files of different times would be mixed.
    /// </summary>
    /// <remarks>
    /// A changed file is copied to the folder "replaced" first, as it may be the player's only backup.
    /// </remarks>
    private Dictionary<string, byte[]?> FindExternalChanges()
    {
        var changedFiles = new Dictionary<string, byte[]?>();
        foreach (var (name, (content, stamp)) in knownFiles.ToList())
        {
            var file = GetFile(name);
            var currentStamp = file.Stamp;
            if (currentStamp == stamp && (currentStamp is not null || content is null))
            {
                continue;
            }

            // Some disks, and programs that synchronise folders, change only the time of a file. Such a file must not
            // be written again: they would change its time again, and so on forever.
            var hasSameContent = currentStamp is not null && content is not null && file.HasContent(content);
            if (currentStamp is not null && !hasSameContent)
            {
                file.CopyTo(Path.Combine(Folder, "replaced"));
            }

            if (hasSameContent || pendingChanges.ContainsKey(name))
            {
                knownFiles[name] = (content, currentStamp);
            }
            else
            {
                changedFiles[name] = content;
            }
        }

        return changedFiles;
    }

    private void AddToJournal(Dictionary<string, byte[]?> contents)
    {
        foreach (var (name, content) in FindExternalChanges())
        {
            contents.TryAdd(name, content);
        }

        Directory.CreateDirectory(Folder);
        if (journal.IsGone)
        {
            journal.Rewrite(pendingChanges);
        }

        try
        {
            journal.Add(contents);
        }
        catch (IOException) when (FreeDiskSpace is not null && new DriveInfo(Folder).AvailableFreeSpace < MinFreeSpace)
        {
            FreeDiskSpace();
            journal.Add(contents);
        }

        foreach (var (name, content) in contents)
        {
            pendingChanges[name] = content;
        }

        if (journal.Length > MaxJournalLength)
        {
            WriteFiles();
        }
    }

    /// <summary>Writes the changes of the journal into the files. Those that fail stay in the journal.</summary>
    private void WriteFiles()
    {
        foreach (var (name, content) in pendingChanges)
        {
            try
            {
                var file = GetFile(name);
                if (content is null)
                {
                    file.Delete();
                }
                else
                {
                    file.Write(content);
                }

                knownFiles[name] = (content, file.Stamp);
                pendingChanges.Remove(name);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // The file may have its old or its new content now.
                knownFiles.Remove(name);
                Log.WarningOnce($"{name} stays in the journal: {error.Message}");
            }
        }

        try
        {
            journal.Rewrite(pendingChanges);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The old journal stays. Writing its changes into the files a second time does no harm.
            Log.WarningOnce($"The journal cannot be emptied: {error.Message}");
        }
    }
}
