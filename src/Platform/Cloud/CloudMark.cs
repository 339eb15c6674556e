namespace Platform;

/// <summary>By what a document is recognised that others may write too. One that is not there counts as recognised.</summary>
/// <param name="Collection">The collection of the document.</param>
/// <param name="Key">The key under which it holds a text.</param>
/// <param name="Values">The texts by which it is recognised. One that holds none, or cannot be read, has the empty text.</param>
public sealed record CloudMark(string Collection, string Key, IReadOnlyCollection<string> Values);
