namespace Mastery;

/// <summary>The points that heroes have earned and that are not spent yet.</summary>
public sealed class PlayerMasteryCollection : BasePlayerComponent
{
    public int MasteryPoint { get; set; }

    public int AscensionPoint { get; set; }

    protected override void Describe(SavedFields fields)
    {
        MasteryPoint = fields.Value("mastery_point", MasteryPoint);
        AscensionPoint = fields.Value("ascension_point", AscensionPoint);
    }
}
