namespace Platform;

/// <summary>By what a document is recognised that others may write too.</summary>
/// <param name="Collection">The collection of the document.</param>
/// <param name="Key">The key under which it holds a text.</param>
/// <param name="Values">The texts by which it is recognised. One that holds none, or cannot be read, has the empty text.</param>
/// <param name="CanBegin">Whether it may be missing. Where it may not, somebody has emptied the cloud: that is a failure.</param>
public sealed record CloudMark(string Collection, string Key, IReadOnlyCollection<string> Values, bool CanBegin);
