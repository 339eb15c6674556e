using Events;

[assembly: ModalView<EventFruit.ModalEventSummon>(ModalType.modal_event_summon)]

namespace EventFruit;

/// <summary>The modal of the summon event: fruit in a garden.</summary>
public sealed class ModalEventSummon() : ModalEventFruit(
    PlayerService.EventService.EventSummonService, "feature_name_event_summon", Hues.EventSummon, static id => new EventSummonFruit(id))
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("first look") { Prepare = static () => PrepareSamplePlayer(7, 0) },
        new("ripe") { Prepare = static () => PrepareSamplePlayer(160, 3) },
        new("all picked") { Prepare = static () => PrepareSamplePlayer(1250, 5) },
    ];

    protected override IEnumerable<Node> Scenery =>
        [new Picture("backgrounds/bg11") { Fit = PictureFit.Cover, Anchor = Anchor.Fill }];

    private static void PrepareSamplePlayer(int summonCount, int openFruitCount) =>
        PrepareSamplePlayer(
            EventType.event_summon, static () => PlayerService.EventService.EventSummonService, summonCount, openFruitCount);
}
