namespace Platform;

/// <summary>What reading a document came to.</summary>
public enum CloudAnswer
{
    /// <summary>The cloud answered that there is no such document.</summary>
    Absent,
    Found,

    /// <summary>There is one, but nobody here can make sense of it.</summary>
    Unreadable,

    /// <summary>Nobody knows whether there is one.</summary>
    Failed,
}

/// <summary>The answer to a read, with the document if there is one.</summary>
public sealed record CloudSnapshot(
    CloudAnswer Answer,
    IReadOnlyDictionary<string, object?> Document,
    CloudException? Error = null)
{
    private static readonly Dictionary<string, object?> Nothing = [];

    public static CloudSnapshot Absent { get; } = new(CloudAnswer.Absent, Nothing);

    public static CloudSnapshot Unreadable { get; } = new(CloudAnswer.Unreadable, Nothing);

    public static CloudSnapshot Found(IReadOnlyDictionary<string, object?> document) =>
        new(CloudAnswer.Found, document);

    public static CloudSnapshot Failed(CloudException error) => new(CloudAnswer.Failed, Nothing, error);
}
