namespace Platform;

/// <summary>
/// A precondition for writing: a document must hold one of the known texts. Otherwise another device has written in the
/// meantime, and its changes would be overwritten.
/// </summary>
/// <param name="Collection">The collection of the document.</param>
/// <param name="Key">The key of the text in that document.</param>
/// <param name="Values">The accepted texts. A document without one, or an unreadable one, has the empty text.</param>
/// <param name="CanBegin">Whether the document may be missing. If not, writing fails, as the cloud was emptied.</param>
public sealed record WritePrecondition(string Collection, string Key, IReadOnlyCollection<string> Values, bool CanBegin);
