namespace PlayerData;

/// <summary>
/// An object that is saved as JSON, as <see cref="SavedFields"/> describes. A value whose key is missing stays as it is in
/// a new object.
/// </summary>
public interface ISaved
{
    /// <summary>Writes or reads all saved values. Each line of the method does both.</summary>
    void Describe(SavedFields fields);
}
