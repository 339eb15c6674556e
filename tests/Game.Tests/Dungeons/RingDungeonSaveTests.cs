namespace Game.Tests.Dungeons;

public sealed class RingDungeonSaveTests
{
    [Fact]
    public void An_unfinished_run_is_restored_after_a_restart()
    {
        using var folder = new TempFolder();
        int[] cards;
        int fight;
        long ring;
        using (var first = new TestHost(folder))
        {
            first.StartAsNewPlayer("en");
            var dungeons = PlayerService.DungeonService;
            dungeons.OnEnterRingDungeon(heroPoint: 0, isSweep: false);
            var run = dungeons.RingRun!;
            dungeons.OnSelectRingDungeonCard(run.RingDungeonCards[0]);
            dungeons.OnWinRingDungeonFloor();
            dungeons.OnSelectRingDungeonCard(run.RingDungeonCards[2]);
            cards = [.. run.RingDungeonCards.Select(static card => card.CardModeId)];
            (fight, ring) = (run.SelectingRingDungeonCard!.CardModeId, run.RingCreating.Id);
            first.Wait(Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true));
        }

        using var second = new TestHost(folder);
        second.StartAsNewPlayer("en");
        var restored = PlayerService.DungeonService.RingRun!;
        Assert.Equal((2, 1, true, false), (restored.CurrentFloor, restored.EntryLevel, restored.IsFighting, restored.IsSweep));
        Assert.Equal(cards, restored.RingDungeonCards.Select(static card => card.CardModeId));
        Assert.Equal((fight, ring), (restored.SelectingRingDungeonCard!.CardModeId, restored.RingCreating.Id));
        Assert.Equal(2, restored.RingTracking.Count);
    }
}
