using System.Text.Json;

namespace Engine;

/// <summary>The files of this device. Each is whole whenever the program or the machine stops, and a bad one costs only itself.</summary>
/// <remarks>Writes go to the disk in their order, off the game's thread. Reading waits for those that were asked for.</remarks>
public sealed class Storage : IDisposable
{
    private readonly Dictionary<string, SafeFile> files = [];
    private readonly Lock gate = new();
    private readonly Lock disk = new();
    private readonly SafeFile group;
    private Task last = Task.CompletedTask;
    private bool isGroupOpen = true;

    public Storage(string folder)
    {
        Folder = Path.GetFullPath(folder);

        // No name of a file leads here.
        group = new SafeFile(Path.Combine(Folder, "group"));
        Do(static () => { });
    }

    public string Folder { get; }

    /// <summary>Writes a file whole. The task ends when it is safe on the disk, and fails if it cannot be written.</summary>
    /// <param name="name">Any name; upper and lower case are the same.</param>
    /// <param name="content">What it holds from now on. It must not be changed afterwards.</param>
    public Task Write(string name, byte[] content) => Do(() => Find(name).Write(content));

    /// <summary>Writes several files as one: wherever the program or the machine stops, all of them are new or none is.</summary>
    /// <param name="contents">What each file holds from now on; none deletes it.</param>
    public Task Write(IReadOnlyDictionary<string, byte[]?> contents) => Do(() => WriteGroup(contents));

    /// <summary>Deletes a file and what is kept of its past.</summary>
    public Task Delete(string name) => Do(() => Find(name).Delete());

    /// <summary>Reads a file, or the state before it if the newest is damaged or not understood. None if there is no good one.</summary>
    /// <param name="name">The name it was written under.</param>
    /// <param name="parse">Makes sense of the content, and throws if there is none.</param>
    public T? Read<T>(string name, Func<byte[], T> parse)
        where T : class
    {
        Flush();
        lock (disk)
        {
            return Find(name).Read(parse);
        }
    }

    /// <summary>Whether there was a file that can no longer be read, and none since.</summary>
    public bool IsLost(string name)
    {
        Flush();
        lock (disk)
        {
            return Find(name).IsLost;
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
                // Nothing may change a file that still waits for its group.
                if (isGroupOpen)
                {
                    FinishGroup();
                }

                work();
            }
        }
    }

    private void WriteGroup(IReadOnlyDictionary<string, byte[]?> contents)
    {
        try
        {
            foreach (var (name, content) in contents)
            {
                if (content is not null)
                {
                    Find(name).Prepare(content);
                }
            }

            // Once this list stands, the group counts: whoever is stopped later finds it and finishes what it names.
            isGroupOpen = true;
            group.Write(JsonSerializer.SerializeToUtf8Bytes(
                contents.ToDictionary(static file => file.Key, static file => file.Value is not null),
                StoredForms.Default.DictionaryStringBoolean));
        }
        catch
        {
            group.Delete();
            foreach (var name in contents.Keys)
            {
                Find(name).DropPrepared();
            }

            throw;
        }

        FinishGroup();
    }

    private void FinishGroup()
    {
        var names = group.Read(static content =>
            JsonSerializer.Deserialize(content, StoredForms.Default.DictionaryStringBoolean)!);
        foreach (var (name, stays) in names ?? [])
        {
            if (stays)
            {
                Find(name).TakePrepared();
            }
            else
            {
                Find(name).Delete();
            }
        }

        group.Delete();
        isGroupOpen = false;
    }
}
