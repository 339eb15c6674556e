using System.Collections.Concurrent;

namespace AssetLoad;

/// <summary>Hands out what is loaded by a key: pictures, sounds, figures, and the tables of each feature.</summary>
public sealed class LoadResourceService
{
    private readonly ConcurrentDictionary<Type, Lazy<object>> tables = new();

    /// <summary>The picture, sound or template under a key; none if there is nothing.</summary>
    public T? LoadAsset<T>(string resourcePath)
        where T : class
    {
        ArgumentNullException.ThrowIfNull(resourcePath);
        var game = Game.Current;
        object? found = typeof(T) == typeof(Sprite) ? game.Pictures.Get(resourcePath)
            : typeof(T) == typeof(SoundClip) ? game.Sound.Find(resourcePath)
            : typeof(T) == typeof(Template) ? game.Templates.Find(resourcePath)
            : throw new NotSupportedException($"A {typeof(T).Name} is not loaded by a key.");
        return (T?)found;
    }

    /// <summary>The tables of a feature, read when they are first asked for.</summary>
    /// <exception cref="InvalidDataException">Something in them is wrong; the message names file, line and column.</exception>
    public T LoadCsv<T>()
        where T : class, IConfigData<T>
    {
        try
        {
            return (T)Find<T>().Value;
        }
        catch
        {
            // Whoever asks again reads them again: they may have been mended.
            tables.TryRemove(typeof(T), out _);
            throw;
        }
    }

    /// <summary>Reads the tables of a feature beside the game, so that nobody has to wait for them later.</summary>
    public Task PreloadCsv<T>()
        where T : class, IConfigData<T> => Task.Run(LoadCsv<T>);

    /// <summary>Reads the tables of all features beside the game.</summary>
    public Task PreloadAllCsv() => Task.Run(() =>
    {
        var preload = typeof(LoadResourceService).GetMethod(nameof(PreloadCsv))!;
        return Task.WhenAll(typeof(LoadResourceService).Assembly.GetTypes()
            .Where(static type => type.GetInterfaces().Any(static known =>
                known.IsGenericType && known.GetGenericTypeDefinition() == typeof(IConfigData<>)))
            .Select(type => (Task)preload.MakeGenericMethod(type).Invoke(this, null)!));
    });

    /// <summary>The drawing of a hero by its id, or of a foe by its kind in lower case; none if there is none.</summary>
    public string? LoadCharacterDataAsset(string characterName) =>
        Known($"heroes/hero_{characterName}") ?? Known($"enemies/enemy_{characterName}");

    /// <summary>Shows the figure of a hero or foe.</summary>
    public void LoadCharacterDataAsset(string characterName, FigureView view) =>
        view.Key = LoadCharacterDataAsset(characterName) ?? "";

    /// <summary>The drawing of a pet; none if there is none.</summary>
    public string? LoadPetDataAsset(int petId) => Known($"pets/pet_{petId}");

    private static string? Known(string key) => Game.Current.Pictures.Has(key) ? key : null;

    private Lazy<object> Find<T>()
        where T : class, IConfigData<T>
    {
        if (tables.TryGetValue(typeof(T), out var table))
        {
            return table;
        }

        var content = Game.Current.Content;
        return tables.GetOrAdd(typeof(T), new Lazy<object>(() => T.Load(content)));
    }
}
