namespace Messengers;

/// <summary>What subscribers to a <see cref="MessageId"/> get if it is published without an object.</summary>
public sealed class EmptyMessage
{
    private EmptyMessage()
    {
    }

    public static EmptyMessage Default { get; } = new();
}
