namespace Engine;

/// <summary>The files of this device. Each is whole whenever the program or the machine stops, and a bad one costs only itself.</summary>
/// <remarks>
/// Writes go to the disk in their order, off the game's thread; reading waits for those that were asked for. They are
/// added to a journal first, which wakes the disk once for all that is written together. The files themselves follow
/// when the journal grows long and when the game ends, or, if it was killed, when it starts again.
/// </remarks>
public sealed class Storage : IDisposable
{
    private const long LongJournal = 4 << 20;
    private const long LittleRoom = 1 << 20;

    private readonly Dictionary<string, SafeFile> files = [];
    private readonly Lock gate = new();
    private readonly Lock disk = new();
    private readonly Journal journal;

    // What the journal holds and the files do not.
    private readonly Dictionary<string, byte[]?> recent = [];

    // What the files hold, as far as this game has looked for, written or deleted them: it outlives a folder that
    // somebody deletes, moves or puts another one in the place of.
    private readonly Dictionary<string, (byte[]? Content, (DateTime, long)? Stamp)> known = [];
    private readonly HashSet<string> lost = [];
    private Task last = Task.CompletedTask;
    private bool isOpen;

    public Storage(string folder)
    {
        Folder = Path.GetFullPath(folder);

        // File names end in .save, so none of them can be this file.
        journal = new Journal(Path.Combine(Folder, "journal"));
        Do(static () => { });
    }

    public string Folder { get; }

    /// <summary>Gives up what the game can do without, when the disk has no room left for what it cannot.</summary>
    public Action? MakeRoom { get; set; }

    /// <summary>Whether something that was written here makes no sense any more. It was put aside.</summary>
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

    /// <summary>Writes a file whole. The task ends when it is safe on the disk, and fails if it cannot be written.</summary>
    /// <param name="name">Any name; upper and lower case are the same.</param>
    /// <param name="content">What it holds from now on. It must not be changed afterwards.</param>
    public Task Write(string name, byte[] content) => Write(new Dictionary<string, byte[]?> { [name] = content });

    /// <summary>Writes several files as one: wherever the program or the machine stops, all of them are new or none is.</summary>
    /// <param name="contents">What each file holds from now on; none deletes it.</param>
    public Task Write(IReadOnlyDictionary<string, byte[]?> contents)
    {
        var named = contents.ToDictionary(static file => FileName(file.Key), static file => file.Value);
        return Do(() => Add(named));
    }

    /// <summary>Deletes a file.</summary>
    public Task Delete(string name) => Write(new Dictionary<string, byte[]?> { [name] = null });

    /// <summary>Reads a file. None if there is none, or none that is understood.</summary>
    /// <param name="name">The name it was written under.</param>
    /// <param name="parse">Makes sense of the content, and throws if there is none.</param>
    /// <exception cref="IOException">It cannot be read now.</exception>
    /// <exception cref="UnauthorizedAccessException">It must not be read now.</exception>
    public T? Read<T>(string name, Func<byte[], T> parse)
        where T : class
    {
        Flush();
        name = FileName(name);
        lock (disk)
        {
            return Patiently(ReadNow);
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
                // The journal stays, and holds everything.
                Log.Warning(error.Message);
            }

            journal.Dispose();
        }
    }

    // No name leads out of the folder or is a device of Windows, and no two differ only by case, which some systems ignore.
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

    private Task Do(Action work)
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
                Patiently(() =>
                {
                    Open();
                    work();
                    return true;
                });
            }
        }
    }

    /// <summary>Gives scanners and programs that make copies, which hold each new file for a moment, time to let go of it.</summary>
    private static T Patiently<T>(Func<T> work)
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

    /// <summary>Brings the files up to what a game that was killed had still written.</summary>
    private void Open()
    {
        if (isOpen)
        {
            return;
        }

        var group = new OldGroup(Folder);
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
    /// The files that another program has changed or deleted since this game read or wrote them, with what they have to hold
    /// again: some of them old and some new would be a player who never was. A changed one is copied to "replaced" first, as
    /// it may be all that somebody has.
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

            // Programs that synchronise folders, and some disks, change only the time of a file. To write it again would
            // set them off again.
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
            journal.Begin(recent);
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

    /// <summary>Writes the files that only the journal has. Those that cannot be written stay there.</summary>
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
                Log.Once($"{name} stays in the journal: {error.Message}");
            }
        }

        try
        {
            journal.Begin(recent);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The old journal stays. To write its changes into the files a second time does no harm.
            Log.Once($"The journal goes on: {error.Message}");
        }
    }
}
