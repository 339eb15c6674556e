namespace Messengers;

/// <summary>What comes with an id that was published alone.</summary>
public sealed class EmptyMessage
{
    private EmptyMessage()
    {
    }

    public static EmptyMessage Default { get; } = new();
}
