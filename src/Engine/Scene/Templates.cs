namespace Engine;

/// <summary>
/// The templates of a game, by key: single ones such as pet_bullet, and families such as enemy for enemy_b1.
/// </summary>
public sealed class Templates
{
    private readonly Dictionary<string, Func<string, SceneObject?>> families = [];
    private readonly Dictionary<string, Template> templates = [];

    /// <summary>Registers how to build the object of a key.</summary>
    public void Register(string key, Func<SceneObject> build) => templates[key] = new Template(key, build);

    /// <summary>
    /// Registers how to build the members of a family. Their keys are that of the family, an underscore and their name.
    /// </summary>
    /// <param name="family">The key of the family.</param>
    /// <param name="build">Builds the member of a name; none if there is no such member.</param>
    public void Register(string family, Func<string, SceneObject?> build) => families[family] = build;

    /// <summary>Returns the template for a key, always the same one. Null, logged once, if there is none.</summary>
    public Template? Find(string key)
    {
        if (templates.TryGetValue(key, out var template))
        {
            return template;
        }

        // The longest family wins: player_skill_101 belongs to player_skill, not to player.
        for (var end = key.LastIndexOf('_'); end > 0; end = key.LastIndexOf('_', end - 1))
        {
            if (families.TryGetValue(key[..end], out var build))
            {
                var name = key[(end + 1)..];
                return templates[key] = new Template(key, () => build(name));
            }
        }

        Log.WarningOnce($"There is no template {key}.");
        return null;
    }

    /// <summary>Builds the object of a key, which is in no scene yet. Null if that fails.</summary>
    public SceneObject? Make(string key) => Find(key)?.Make();
}
