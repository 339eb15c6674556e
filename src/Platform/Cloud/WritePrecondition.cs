namespace Platform;

/// <summary>
/// A precondition for writing: a text in one of the documents must have one of the known values. Otherwise another
/// device has written in the meantime, and its changes would be overwritten.
/// </summary>
/// <param name="Collection">The collection of the document.</param>
/// <param name="Key">The key of the text in that document.</param>
/// <param name="Values">
/// The accepted values. A document without this key, or one that cannot be parsed, counts as having the empty text.
/// </param>
/// <param name="AllowsMissing">
/// Whether the document may be missing. Otherwise its absence means that the cloud was emptied, and writing fails.
/// </param>
public sealed record WritePrecondition(string Collection, string Key, IReadOnlyCollection<string> Values, bool AllowsMissing);
