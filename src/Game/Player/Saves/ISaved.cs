namespace PlayerData;

/// <summary>
/// An object that is saved as part of a collection. Where a key is missing, the value of a new object stays.
/// </summary>
public interface ISaved
{
    /// <summary>Lists all saved values with their keys. The same lines write and read them.</summary>
    void Describe(SavedFields fields);
}
