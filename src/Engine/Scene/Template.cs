namespace Engine;

/// <summary>How to build one kind of scene object, again and again.</summary>
public sealed class Template(string key, Func<SceneObject?> build)
{
    public string Key => key;

    /// <summary>Builds one that hangs in no scene yet. None, and one line in the log, if that fails.</summary>
    public SceneObject? Make()
    {
        try
        {
            if (build() is { } made)
            {
                return made;
            }

            Log.Once($"There is nothing to make for {key}.");
        }
        catch (Exception error)
        {
            Log.ErrorOnce($"{key} cannot be made", error);
        }

        return null;
    }
}
