namespace Platform;

/// <summary>A database of documents, each found by its collection and its id, always read and written whole.</summary>
/// <remarks>
/// A document is a map of keys to values. A value is a text, a whole number (<see cref="long"/>), a
/// <see cref="double"/>, a <see cref="bool"/>, a moment (<see cref="DateTime"/> in UTC), a list of values, a map, or
/// none. Smaller numbers and enumerations are stored as these. Requests are carried out in the order in which they are
/// made, away from the game's thread, and their answers are awaited on it.
/// </remarks>
public interface ICloudStore
{
    /// <summary>Reads a document. It never throws: a failed read is an answer of its own.</summary>
    Task<CloudSnapshot> Get(string collection, string id);

    /// <summary>Replaces a document by what the map holds now.</summary>
    /// <exception cref="CloudException">It could not be written; the old document stands.</exception>
    Task Set(string collection, string id, IReadOnlyDictionary<string, object?> document);

    /// <summary>Deletes a document; one that does not exist counts as deleted.</summary>
    /// <exception cref="CloudException">It could not be deleted; the document stands.</exception>
    Task Delete(string collection, string id);

    /// <summary>Replaces or deletes the documents of one id in several collections: all of them, or none if it fails.</summary>
    /// <param name="id">Their id.</param>
    /// <param name="documents">
    /// What the document of each collection holds from now on, as <see cref="DocumentJson"/> writes it; none deletes it.
    /// </param>
    /// <param name="mark">What must stand there, for whoever must not write over what they have not seen.</param>
    /// <returns>False when something else stands there. Nothing was changed then.</returns>
    /// <exception cref="CloudException">Nothing was changed.</exception>
    Task<bool> SetAll(string id, IReadOnlyDictionary<string, byte[]?> documents, CloudMark? mark = null);
}
