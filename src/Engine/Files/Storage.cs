namespace Engine;

/// <summary>The files of this device. Each is whole whenever the program or the machine stops, and a bad one costs only itself.</summary>
/// <remarks>Writes go to the disk in their order, off the game's thread. Reading waits for those that were asked for.</remarks>
public sealed class Storage(string folder) : IDisposable
{
    private readonly Dictionary<string, SafeFile> files = [];
    private readonly Lock gate = new();
    private Task last = Task.CompletedTask;

    public string Folder { get; } = Path.GetFullPath(folder);

    /// <summary>Writes a file whole. The task ends when it is safe on the disk, and fails if it cannot be written.</summary>
    /// <param name="name">Any name; upper and lower case are the same.</param>
    /// <param name="content">What it holds from now on. It must not be changed afterwards.</param>
    public Task Write(string name, byte[] content) => Add(name, file => file.Write(content));

    /// <summary>Deletes a file and what is kept of its past.</summary>
    public Task Delete(string name) => Add(name, static file => file.Delete());

    /// <summary>Reads a file, or the state before it if the newest is damaged or not understood. None if there is no good one.</summary>
    /// <param name="name">The name it was written under.</param>
    /// <param name="parse">Makes sense of the content, and throws if there is none.</param>
    public T? Read<T>(string name, Func<byte[], T> parse)
        where T : class
    {
        Flush();
        var file = Find(name);
        lock (file)
        {
            return file.Read(parse);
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

        // Not Wait: whether one failed is told to whoever asked for it.
        Task.WaitAny(all);
    }

    public void Dispose() => Flush();

    // No name leads out of the folder, none is a device of Windows, and none is two files here and one there.
    private static string FileName(string name)
    {
        var safe = Uri.EscapeDataString(name.ToLowerInvariant());
        var isDevice = safe is "con" or "prn" or "aux" or "nul" or ['c', 'o', 'm', _] or ['l', 'p', 't', _];
        return safe + (isDevice ? "_.save" : ".save");
    }

    private SafeFile Find(string name)
    {
        name = FileName(name);
        lock (gate)
        {
            if (!files.TryGetValue(name, out var file))
            {
                files[name] = file = new SafeFile(Path.Combine(Folder, name));
            }

            return file;
        }
    }

    private Task Add(string name, Action<SafeFile> work)
    {
        var file = Find(name);
        lock (gate)
        {
            return last = last.ContinueWith(_ => Work(), CancellationToken.None, TaskContinuationOptions.None,
                TaskScheduler.Default);
        }

        void Work()
        {
            lock (file)
            {
                work(file);
            }
        }
    }
}
