namespace FirebaseBackend;

/// <summary>Something that is read from a map of a cloud document.</summary>
public interface IFirestoreDeserialize
{
    /// <summary>Takes what the map holds; what it lacks gets its default.</summary>
    void Deserialize(IReadOnlyDictionary<string, object?> data);
}
