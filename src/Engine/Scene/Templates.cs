namespace Engine;

/// <summary>
/// The templates of a game. A key belongs to a single template, such as pet_bullet, or to a family of them: enemy_b1 is
/// the member b1 of the family enemy.
/// </summary>
public sealed class Templates
{
    private readonly Dictionary<string, Func<string, SceneObject?>> families = [];
    private readonly Dictionary<string, Template> templates = [];

    /// <summary>Registers a single template.</summary>
    public void Register(string key, Func<SceneObject> build) => templates[key] = new Template(key, build);

    /// <summary>
    /// Registers a family of templates. The key of a member is that of the family, an underscore and a name.
    /// </summary>
    /// <param name="family">The key of the family.</param>
    /// <param name="build">
    /// Creates an object for the name of a member, or returns null if there is no such member.
    /// </param>
    public void Register(string family, Func<string, SceneObject?> build) => families[family] = build;

    /// <summary>Returns the template of a key, or null if there is none, which is logged once.</summary>
    public Template? Find(string key)
    {
        if (templates.TryGetValue(key, out var template))
        {
            return template;
        }

        // The family with the longest key is used: player_skill_101 belongs to player_skill, not to player.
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

    /// <summary>Creates the object of a key, which is in no scene yet. Returns null if that fails.</summary>
    public SceneObject? Make(string key) => Find(key)?.Make();
}
