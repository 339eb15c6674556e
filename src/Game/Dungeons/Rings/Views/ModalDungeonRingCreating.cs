using Effect;
using Ring;

[assembly: ModalView<ModalDungeonRingCreating>(ModalType.modal_dungeon_ring_creating_detail)]

namespace UI;

/// <summary>Lists the effects of the ring so far, and those that the hero has until the end of the run.</summary>
public sealed class ModalDungeonRingCreating : Modal
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("nothing") { Prepare = static () => PlayerService.DungeonService.OnEnterRingDungeon(heroPoint: 0, isSweep: false) },
        new("much") { Prepare = static () => WinFloors(14) },
    ];

    protected override Node Build()
    {
        var dungeons = PlayerService.DungeonService;
        var ring = dungeons.RingRun?.RingCreating ?? new PlayerRing();
        var head = new RingCreatingUI(170);
        head.InitData(ring);
        return new ModalPanel(Text(LocalizeConstant.RING_CREATING_TITLE))
        {
            Hue = Hues.Forge,
            TitleIcon = "icon_currency/ring_key",
            HasCloseButton = true,
            Children =
            [
                head,
                new RingEffectList(LocalizeConstant.RING_EFFECTS, ring.GetEffects(), LocalizeConstant.RING_EFFECTS_EMPTY),
                new RingEffectList(
                    LocalizeConstant.DUNGEON_EFFECTS, EffectHelper.CombineEffects(dungeons.GetDungeonRingTempBuff()),
                    LocalizeConstant.DUNGEON_EFFECTS_EMPTY, DungeonRingCardElement.GetEffectNameInRingDungeon),
            ],
        };
    }

    private static void WinFloors(int floors)
    {
        var dungeons = PlayerService.DungeonService;
        dungeons.OnEnterRingDungeon(heroPoint: 0, isSweep: false);
        for (var i = 0; i < floors; i++)
        {
            dungeons.OnSelectRingDungeonCard(dungeons.RingRun!.RingDungeonCards[i % 3]);
            dungeons.OnWinRingDungeonFloor();
        }
    }
}
