namespace Engine;

/// <summary>The templates of a game, by key: single ones such as pet_bullet, and families such as enemy for enemy_b1.</summary>
public sealed class Templates
{
    private readonly Dictionary<string, Func<string, SceneObject?>> families = [];
    private readonly Dictionary<string, Template> templates = [];

    /// <summary>Tells how to build what has a key.</summary>
    public void Register(string key, Func<SceneObject> build) => templates[key] = new Template(key, build);

    /// <summary>Tells how to build the members of a family. Their keys are its own, a low line and their name.</summary>
    /// <param name="family">The key of the family.</param>
    /// <param name="build">Builds the member of a name; none if there is no such member.</param>
    public void Register(string family, Func<string, SceneObject?> build) => families[family] = build;

    /// <summary>The template for a key, always the same one. None, and one line in the log, if nobody knows the key.</summary>
    public Template? Find(string key)
    {
        if (templates.TryGetValue(key, out var template))
        {
            return template;
        }

        // The longest family counts: player_skill_101 is no player.
        for (var end = key.LastIndexOf('_'); end > 0; end = key.LastIndexOf('_', end - 1))
        {
            if (families.TryGetValue(key[..end], out var build))
            {
                var name = key[(end + 1)..];
                return templates[key] = new Template(key, () => build(name));
            }
        }

        Log.Once($"There is no template {key}.");
        return null;
    }

    /// <summary>Builds what has a key, in no scene yet; none if that fails.</summary>
    public SceneObject? Make(string key) => Find(key)?.Make();
}
