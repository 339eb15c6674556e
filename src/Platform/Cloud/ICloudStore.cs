namespace Platform;

/// <summary>
/// A database of documents. A collection and an id identify each of them. Documents are always read and written whole.
/// </summary>
/// <remarks>
/// A document is a map of keys to values. A value is a text, a whole number (<see cref="long"/>), a
/// <see cref="double"/>, a <see cref="bool"/>, a date and time (<see cref="DateTime"/> in UTC), a list of values, a
/// map, or null. Numbers of other types and enumerations are converted to these. Requests are carried out on another
/// thread, in the order in which they are made. Code that awaits them resumes on the game's thread.
/// </remarks>
public interface ICloudStore
{
    /// <summary>Reads a document. This never throws: a failure is part of the result.</summary>
    Task<CloudSnapshot> Get(string collection, string id);

    /// <summary>Replaces a document. The map can be changed afterwards.</summary>
    /// <exception cref="CloudException">The document could not be written, and is unchanged.</exception>
    Task Set(string collection, string id, IReadOnlyDictionary<string, object?> document);

    /// <summary>Deletes a document; one that does not exist counts as deleted.</summary>
    /// <exception cref="CloudException">The document could not be deleted.</exception>
    Task Delete(string collection, string id);

    /// <summary>
    /// Replaces or deletes the documents of one id in several collections: all of them, or none if it fails.
    /// </summary>
    /// <param name="id">The id that the documents share.</param>
    /// <param name="documents">
    /// The new documents by collection, as <see cref="DocumentJson"/> writes them; null deletes the document.
    /// </param>
    /// <param name="precondition">A precondition, which protects changes of other devices; null for none.</param>
    /// <returns>False if the precondition does not hold. Nothing was changed then.</returns>
    /// <exception cref="CloudException">The documents could not be written. Nothing was changed.</exception>
    Task<bool> SetAll(string id, IReadOnlyDictionary<string, byte[]?> documents, WritePrecondition? precondition = null);
}
