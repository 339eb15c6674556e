namespace Platform;

/// <summary>What a server answered.</summary>
/// <param name="Status">Its HTTP status.</param>
/// <param name="Text">What it said, also when it refused.</param>
public readonly record struct Reply(int Status, string Text)
{
    public bool IsSuccess => Status is >= 200 and < 300;
}
