namespace Game.Tests.Dungeons;

public sealed class RingDungeonSaveTests
{
    [Fact]
    public void An_unfinished_run_is_restored_after_a_restart()
    {
        using var folder = new TempFolder();
        int[] cardModeIds;
        int fightModeId;
        long ringId;
        using (var firstStart = new TestHost(folder))
        {
            firstStart.StartAsNewPlayer("en");
            var dungeons = PlayerService.DungeonService;
            dungeons.OnEnterRingDungeon(heroPoint: 0, isSweep: false);
            var run = dungeons.RingRun!;
            dungeons.OnSelectRingDungeonCard(run.RingDungeonCards[0]);
            dungeons.OnWinRingDungeonFloor();
            dungeons.OnSelectRingDungeonCard(run.RingDungeonCards[2]);
            cardModeIds = [.. run.RingDungeonCards.Select(static card => card.CardModeId)];
            (fightModeId, ringId) = (run.SelectingRingDungeonCard!.CardModeId, run.RingCreating.Id);
            firstStart.Wait(Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true));
        }

        using var secondStart = new TestHost(folder);
        secondStart.StartAsNewPlayer("en");
        var restoredRun = PlayerService.DungeonService.RingRun!;
        Assert.Equal((2, 1, true, false), (restoredRun.CurrentFloor, restoredRun.EntryLevel, restoredRun.IsFighting, restoredRun.IsSweep));
        Assert.Equal(cardModeIds, restoredRun.RingDungeonCards.Select(static card => card.CardModeId));
        Assert.Equal((fightModeId, ringId), (restoredRun.SelectingRingDungeonCard!.CardModeId, restoredRun.RingCreating.Id));
        Assert.Equal(2, restoredRun.RingTracking.Count);
    }
}
