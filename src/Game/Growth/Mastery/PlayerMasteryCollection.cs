namespace Mastery;

/// <summary>The points that heroes have earned, and what they are spent on.</summary>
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
