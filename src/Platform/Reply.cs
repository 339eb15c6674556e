namespace Platform;

/// <summary>The response of a server.</summary>
/// <param name="Status">The HTTP status.</param>
/// <param name="Text">The body, also that of an error.</param>
public readonly record struct Reply(int Status, string Text)
{
    public bool IsSuccess => Status is >= 200 and < 300;
}
