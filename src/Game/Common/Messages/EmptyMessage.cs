namespace Messengers;

/// <summary>The object that subscribers to a <see cref="MessageId"/> get if it is published without one.</summary>
public sealed class EmptyMessage
{
    private EmptyMessage()
    {
    }

    public static EmptyMessage Default { get; } = new();
}
