namespace PlayerData;

/// <summary>Something that is saved as part of a collection. What a missing key gives is what a new one holds.</summary>
public interface ISaved
{
    /// <summary>Names each value that is saved, once for writing and reading.</summary>
    void Describe(SavedFields fields);
}
