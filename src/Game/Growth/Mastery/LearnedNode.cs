namespace Mastery;

/// <summary>The saved level of a learned node of the mastery or ascension board.</summary>
/// <param name="idKey">The key of its id in the saves.</param>
public sealed class LearnedNode(string idKey) : ISaved
{
    public int Id { get; set; }

    public int Level { get; set; }

    public void Describe(SavedFields fields)
    {
        Id = fields.Value(idKey, Id);
        Level = fields.Value("level", Level);
    }
}
