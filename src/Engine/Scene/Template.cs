namespace Engine;

/// <summary>A factory for one kind of scene object.</summary>
public sealed class Template(string key, Func<SceneObject?> build)
{
    public string Key => key;

    /// <summary>Creates an object, which is in no scene yet. If that fails, logs it once and returns null.</summary>
    public SceneObject? Make()
    {
        try
        {
            if (build() is { } created)
            {
                return created;
            }

            Log.WarningOnce($"The template {key} has created no object.");
        }
        catch (Exception error)
        {
            Log.ErrorOnce($"The template {key} failed", error);
        }

        return null;
    }
}
