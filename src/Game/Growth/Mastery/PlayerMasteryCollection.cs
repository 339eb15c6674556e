namespace Mastery;

/// <summary>The saved points that heroes have earned, and the nodes that the player has learned with them.</summary>
public sealed class PlayerMasteryCollection : BasePlayerComponent
{
    public PlayerBoard Mastery { get; } = new("mastery");

    public PlayerBoard Ascension { get; } = new("ascension");

    protected override void Describe(SavedFields fields)
    {
        Mastery.Describe(fields);
        Ascension.Describe(fields);
    }
}
