namespace Engine;

/// <summary>A factory for one kind of scene object.</summary>
public sealed class Template(string key, Func<SceneObject?> build)
{
    public string Key => key;

    /// <summary>Builds an object, which is in no scene yet. Returns null, and logs it once, if that fails.</summary>
    public SceneObject? Make()
    {
        try
        {
            if (build() is { } made)
            {
                return made;
            }

            Log.WarningOnce($"There is nothing to make for {key}.");
        }
        catch (Exception error)
        {
            Log.ErrorOnce($"{key} cannot be made", error);
        }

        return null;
    }
}
