namespace Events;

/// <summary>
/// The header of an event's modal: its banner, and on it pills with values such as the time that is left.
/// </summary>
public sealed class EventHeader : Box
{
    /// <param name="type">The event.</param>
    /// <param name="pills">The content of the pills, from top to bottom.</param>
    public EventHeader(EventType type, params Row[] pills)
    {
        Height = 222;
        Children =
        [
            new Picture(LoadSpriteService.LoadEventBanner(type)) { Anchor = Anchor.Fill },
            new Column
            {
                Anchor = Anchor.Left,
                Margin = (34, 0, 0, 0),
                Gap = 12,
                Children =
                [
                    .. pills.Select(static pill => new Row
                    {
                        Background = "ui/pill",
                        Height = 72,
                        Padding = (18, 0, 28, 2),
                        Anchor = Anchor.Left,
                        Children = [pill],
                    }),
                ],
            },
        ];
    }
}
