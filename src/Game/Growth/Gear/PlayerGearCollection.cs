namespace Gear;

/// <summary>The player's saved weapons and armors.</summary>
public sealed class PlayerGearCollection : BasePlayerComponent
{
    public PlayerGears Weapons { get; } = new("weapon");

    public PlayerGears Armors { get; } = new("armor");

    protected override void Describe(SavedFields fields)
    {
        Weapons.Describe(fields);
        Armors.Describe(fields);
    }
}
