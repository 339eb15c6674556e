namespace Messengers;

/// <summary>The message that subscribers get when an id is published without one.</summary>
public sealed class EmptyMessage
{
    private EmptyMessage()
    {
    }

    public static EmptyMessage Default { get; } = new();
}
