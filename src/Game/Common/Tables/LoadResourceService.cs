using System.Collections.Concurrent;

namespace AssetLoad;

/// <summary>Finds pictures, sounds and templates by their keys, and loads the tables of each feature.</summary>
public sealed class LoadResourceService
{
    private readonly ConcurrentDictionary<Type, Lazy<object>> tables = new();

    /// <summary>Returns the picture, sound or template with a key, or null.</summary>
    public T? LoadAsset<T>(string resourcePath)
        where T : class
    {
        ArgumentNullException.ThrowIfNull(resourcePath);
        var game = Game.Current;
        object? asset = typeof(T) == typeof(Sprite) ? game.Pictures.Get(resourcePath)
            : typeof(T) == typeof(SoundClip) ? game.Sound.Find(resourcePath)
            : typeof(T) == typeof(Template) ? game.Templates.Find(resourcePath)
            : throw new NotSupportedException($"A {typeof(T).Name} is not loaded by a key.");
        return (T?)asset;
    }

    /// <summary>Returns the tables of a feature. They are read on the first call.</summary>
    /// <exception cref="InvalidDataException">A table is invalid. The message names file, line and column.</exception>
    public T LoadCsv<T>()
        where T : class, IConfigData<T>
    {
        try
        {
            return (T)GetOrAddTables<T>().Value;
        }
        catch
        {
            // The next call reads the tables again, as the error may have been corrected.
            tables.TryRemove(typeof(T), out _);
            throw;
        }
    }

    /// <summary>
    /// Reads the tables of a feature on another thread, so that the game does not wait for them later.
    /// </summary>
    public Task PreloadCsv<T>()
        where T : class, IConfigData<T> => Task.Run(LoadCsv<T>);

    /// <summary>Reads the tables of all features on other threads.</summary>
    public Task PreloadAllCsv() => Task.Run(() =>
    {
        var preload = typeof(LoadResourceService).GetMethod(nameof(PreloadCsv))!;
        return Task.WhenAll(typeof(LoadResourceService).Assembly.GetTypes()
            .Where(static type => type.GetInterfaces().Any(static implemented =>
                implemented.IsGenericType && implemented.GetGenericTypeDefinition() == typeof(IConfigData<>)))
            .Select(type => (Task)preload.MakeGenericMethod(type).Invoke(this, null)!));
    });

    /// <summary>
    /// Returns the key of the drawing of a hero (by id) or an enemy (by type in lower case), or null.
    /// </summary>
    public string? LoadCharacterDataAsset(string characterName) =>
        KeyIfExists($"heroes/hero_{characterName}") ?? KeyIfExists($"enemies/enemy_{characterName}");

    /// <summary>Shows a hero or an enemy in a view.</summary>
    public void LoadCharacterDataAsset(string characterName, FigureView view) =>
        view.Key = LoadCharacterDataAsset(characterName) ?? "";

    /// <summary>Returns the key of the drawing of a pet, or null.</summary>
    public string? LoadPetDataAsset(int petId) => KeyIfExists($"pets/pet_{petId}");

    private static string? KeyIfExists(string key) => Game.Current.Pictures.Has(key) ? key : null;

    private Lazy<object> GetOrAddTables<T>()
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
