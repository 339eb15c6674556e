using Sound;
using Treasures;

[assembly: ModalView<ModalRelicNewUnlock>(ModalType.modal_relic_new_unlocked, IsQueued = true)]

namespace UI;

/// <summary>The modal that presents a relic after it was found.</summary>
public sealed class ModalRelicNewUnlock()
    : ModalTreasureFound(
        PlayerService.RelicService.Relics, Text(LocalizeConstant.RELIC_FOUND), Hues.Relics, AudioClipName.find_relic)
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("first", 102) { Prepare = static () => PlayerService.RelicService.CheatFind(102) },
        new("another", 118) { Prepare = static () => PlayerService.RelicService.CheatFindAll() },
    ];
}
