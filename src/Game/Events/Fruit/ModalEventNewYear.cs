using Events;
using SkiaSharp;

[assembly: ModalView<EventFruit.ModalEventNewYear>(ModalType.modal_event_new_year)]

namespace EventFruit;

/// <summary>The modal of the New Year event: fruit under lanterns at night.</summary>
public sealed class ModalEventNewYear() : ModalEventFruit(
    PlayerService.EventService.EventNewYearService, "feature_name_event_new_year", Hues.NewYear,
    static id => new EventNewYearFruit(id))
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("first look") { Prepare = static () => PrepareSamplePlayer(27, 1) },
        new("ripe") { Prepare = static () => PrepareSamplePlayer(160, 3) },
        new("all picked") { Prepare = static () => PrepareSamplePlayer(2450, 5) },
    ];

    // Room for the lanterns.
    protected override float SpaceAboveFruit => 96;

    protected override IEnumerable<Node> Scenery =>
    [
        new Picture("backgrounds/bg10") { Fit = PictureFit.Cover, Anchor = Anchor.Fill },
        new Box { Fill = new SKColor(0xA01E0F5C), Anchor = Anchor.Fill },
        new Lantern(114, 0.1f), new Lantern(134, 0.36f), new Lantern(120, 0.64f), new Lantern(116, 0.9f),
    ];

    private static void PrepareSamplePlayer(int summonCount, int openFruitCount) =>
        PrepareSamplePlayer(
            EventType.event_new_year, static () => PlayerService.EventService.EventNewYearService, summonCount, openFruitCount);
}
