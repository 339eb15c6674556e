namespace Engine;

/// <summary>
/// The saved files of this device. They stay intact when the program or the machine stops while writing, and damage to
/// one of them does not affect the others.
/// </summary>
/// <remarks>
/// Files are written in order on another thread, and reading waits for all earlier writes. Each write goes to a
/// write-ahead log first (<see cref="Journal"/>), which costs one access to the disk for all files that are written
/// together. The files themselves are updated when the journal grows long and when the game ends, or, if it was killed,
/// when it starts again.
/// </remarks>
public sealed class Storage : IDisposable
{
    private const long LongJournal = 4 << 20;
    private const long LittleRoom = 1 << 20;

    private readonly Dictionary<string, SafeFile> files = [];
    private readonly Lock gate = new();
    private readonly Lock disk = new();
    private readonly Journal journal;

    // The changes that are in the journal, but not in the files yet. Null means deleted.
    private readonly Dictionary<string, byte[]?> recent = [];

    // The content and the stamp of each file that this game has read, written, deleted or found missing. With them, the
    // files can be restored after somebody has deleted, moved or replaced the folder of a running game.
    private readonly Dictionary<string, (byte[]? Content, (DateTime, long)? Stamp)> known = [];
    private readonly HashSet<string> lost = [];
    private Task last = Task.CompletedTask;
    private bool isOpen;

    public Storage(string folder)
    {
        Folder = Path.GetFullPath(folder);

        // File names end in .save, so none of them can be this file.
        journal = new Journal(Path.Combine(Folder, "journal"));
        Enqueue(static () => { });
    }

    public string Folder { get; }

    /// <summary>Deletes caches when the disk is full, so that saves can still be written.</summary>
    public Action? MakeRoom { get; set; }

    /// <summary>Whether saved data was damaged beyond repair. Such files are kept with the ending .bad.</summary>
    public bool IsSomethingLost
    {
        get
        {
            Flush();
            lock (disk)
            {
                return lost.Count > 0;
            }
        }
    }

    /// <summary>
    /// Writes a file whole. The task ends when it is safe on the disk, and fails if it cannot be written.
    /// </summary>
    /// <param name="name">Any name; upper and lower case are the same.</param>
    /// <param name="content">The new content. The array must not be changed afterwards.</param>
    public Task Write(string name, byte[] content) => Write(new Dictionary<string, byte[]?> { [name] = content });

    /// <summary>
    /// Writes several files as one: wherever the program or the machine stops, all of them are new or none is.
    /// </summary>
    /// <param name="contents">The new content of each file by its name; null deletes the file.</param>
    public Task Write(IReadOnlyDictionary<string, byte[]?> contents)
    {
        var named = contents.ToDictionary(static file => FileName(file.Key), static file => file.Value);
        return Enqueue(() => Add(named));
    }

    /// <summary>Deletes a file.</summary>
    public Task Delete(string name) => Write(new Dictionary<string, byte[]?> { [name] = null });

    /// <summary>Reads a file. Returns null if there is none, or if it is damaged.</summary>
    /// <param name="name">The name it was written under.</param>
    /// <param name="parse">Parses the content, and throws if it cannot be parsed.</param>
    /// <exception cref="IOException">The file cannot be read now.</exception>
    /// <exception cref="UnauthorizedAccessException">The program has no permission to read the file.</exception>
    public T? Read<T>(string name, Func<byte[], T> parse)
        where T : class
    {
        Flush();
        name = FileName(name);
        lock (disk)
        {
            return Retry(ReadNow);
        }

        T? ReadNow()
        {
            Open();
            if (recent.TryGetValue(name, out var content))
            {
                return content is null ? null : parse(content);
            }

            // Taken before reading: a file that is replaced in between has another stamp later, and is noticed.
            var file = Find(name);
            var stamp = file.Stamp;
            if (stamp is null)
            {
                known.TryAdd(name, (null, null));
            }

            var read = file.Read(Parse, out var isLost);
            if (isLost)
            {
                lost.Add(name);
            }

            return read;

            T Parse(byte[] whole)
            {
                var made = parse(whole);
                known[name] = (whole, stamp);
                return made;
            }
        }
    }

    /// <summary>Waits until everything written so far is on the disk.</summary>
    public void Flush()
    {
        Task all;
        lock (gate)
        {
            all = last;
        }

        // Unlike Wait, this does not throw: a write that failed is reported by the task that its caller got.
        Task.WaitAny(all);
    }

    public void Dispose()
    {
        Flush();
        lock (disk)
        {
            try
            {
                Open();
                if (FindChanged() is { Count: > 0 } missing)
                {
                    Add(missing);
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

    // No name leads out of the folder or is a device of Windows, and no two differ only by case, which some systems
    // ignore.
    private static string FileName(string name)
    {
        var safe = Uri.EscapeDataString(name.ToLowerInvariant());
        var isDevice = safe is "con" or "prn" or "aux" or "nul" or ['c', 'o', 'm', _] or ['l', 'p', 't', _];
        return safe + (isDevice ? "_.save" : ".save");
    }

    // The journal may come from somebody else's folder: only names that this class gives itself are accepted.
    private static bool IsFileName(string file) =>
        file.EndsWith(".save", StringComparison.Ordinal) && FileName(Uri.UnescapeDataString(file[..^".save".Length])) == file;

    private SafeFile Find(string name)
    {
        if (!files.TryGetValue(name, out var file))
        {
            files[name] = file = new SafeFile(Path.Combine(Folder, name));
        }

        return file;
    }

    private Task Enqueue(Action work)
    {
        lock (gate)
        {
            return last = last.ContinueWith(_ => Work(), CancellationToken.None, TaskContinuationOptions.None,
                TaskScheduler.Default);
        }

        void Work()
        {
            lock (disk)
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

    /// <summary>Retries while another program, such as a virus scanner, has the file open for a moment.</summary>
    private static T Retry<T>(Func<T> work)
    {
        for (var wait = 25; ; wait *= 2)
        {
            try
            {
                return work();
            }
            catch (IOException error) when (wait <= 200 && IsHeld(error))
            {
                Thread.Sleep(wait);
            }
        }

        // Windows: sharing and lock violation. Linux and macOS: EAGAIN.
        static bool IsHeld(IOException error) => (error.HResult & 0xFFFF) is 32 or 33 or 11 or 35;
    }

    /// <summary>Reads the journal on first use, and writes the changes that a killed game has left there.</summary>
    private void Open()
    {
        if (isOpen)
        {
            return;
        }

        var group = new LegacyGroupWrite(Folder);
        var changes = journal.Read(out var isDamaged);
        foreach (var (name, content) in group.Read(IsFileName).Concat(changes.Where(static change => IsFileName(change.Name))))
        {
            recent[name] = content;
        }

        if (isDamaged)
        {
            lost.Add("");
        }

        isOpen = true;
        if (recent.Count > 0)
        {
            WriteFiles();
        }

        group.Delete();
    }

    /// <summary>
    /// The files that another program has changed or deleted since this game read or wrote them, with what they have to
    /// hold again: some of them old and some new would be a player who never was. A changed one is copied to "replaced"
    /// first, as it may be all that somebody has.
    /// </summary>
    private Dictionary<string, byte[]?> FindChanged()
    {
        var changed = new Dictionary<string, byte[]?>();
        foreach (var (name, (content, stamp)) in known.ToList())
        {
            var file = Find(name);
            var now = file.Stamp;
            if (now == stamp && (now is not null || content is null))
            {
                continue;
            }

            // Some disks, and programs that synchronise folders, change only the time of a file. If the game wrote it
            // again, they would change the time again, and so on.
            var isSame = now is not null && content is not null && file.Holds(content);
            if (now is not null && !isSame)
            {
                file.CopyTo(Path.Combine(Folder, "replaced"));
            }

            if (isSame || recent.ContainsKey(name))
            {
                known[name] = (content, now);
            }
            else
            {
                changed[name] = content;
            }
        }

        return changed;
    }

    private void Add(Dictionary<string, byte[]?> contents)
    {
        foreach (var (name, content) in FindChanged())
        {
            contents.TryAdd(name, content);
        }

        Directory.CreateDirectory(Folder);
        if (journal.IsGone)
        {
            journal.Rewrite(recent);
        }

        try
        {
            journal.Add(contents);
        }
        catch (IOException) when (MakeRoom is not null && new DriveInfo(Folder).AvailableFreeSpace < LittleRoom)
        {
            MakeRoom();
            journal.Add(contents);
        }

        foreach (var (name, content) in contents)
        {
            recent[name] = content;
        }

        if (journal.Length > LongJournal)
        {
            WriteFiles();
        }
    }

    /// <summary>Writes the changes of the journal into the files. Those that fail stay in the journal.</summary>
    private void WriteFiles()
    {
        foreach (var (name, content) in recent)
        {
            try
            {
                var file = Find(name);
                if (content is null)
                {
                    file.Delete();
                }
                else
                {
                    file.Write(content);
                }

                known[name] = (content, file.Stamp);
                recent.Remove(name);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // The file may hold its old or its new content now.
                known.Remove(name);
                Log.WarningOnce($"{name} stays in the journal: {error.Message}");
            }
        }

        try
        {
            journal.Rewrite(recent);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The old journal stays. To write its changes into the files a second time does no harm.
            Log.WarningOnce($"The journal goes on: {error.Message}");
        }
    }
}
