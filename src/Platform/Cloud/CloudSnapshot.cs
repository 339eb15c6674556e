namespace Platform;

/// <summary>The result of reading a document.</summary>
public enum CloudAnswer
{
    /// <summary>The cloud answered that there is no such document.</summary>
    Absent,
    Found,

    /// <summary>The document exists, but cannot be parsed.</summary>
    Unreadable,

    /// <summary>The cloud did not answer, so that it is not known whether the document exists.</summary>
    Failed,
}

/// <summary>The answer to a read, with the document if there is one.</summary>
public sealed record CloudSnapshot(
    CloudAnswer Answer,
    IReadOnlyDictionary<string, object?> Document,
    CloudException? Error = null)
{
    private static readonly Dictionary<string, object?> EmptyDocument = [];

    public static CloudSnapshot Absent { get; } = new(CloudAnswer.Absent, EmptyDocument);

    public static CloudSnapshot Unreadable { get; } = new(CloudAnswer.Unreadable, EmptyDocument);

    public static CloudSnapshot Found(IReadOnlyDictionary<string, object?> document) =>
        new(CloudAnswer.Found, document);

    public static CloudSnapshot Failed(CloudException error) => new(CloudAnswer.Failed, EmptyDocument, error);
}
