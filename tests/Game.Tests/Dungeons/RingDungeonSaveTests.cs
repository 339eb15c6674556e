namespace Game.Tests.Dungeons;

public sealed class RingDungeonSaveTests
{
    [Fact]
    public void A_run_survives_the_end_of_the_game()
    {
        using var folder = new TempFolder();
        int[] cards;
        int fight;
        long ring;
        using (var first = new Stage(folder))
        {
            first.Begin("en");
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

        using var second = new Stage(folder);
        second.Begin("en");
        var again = PlayerService.DungeonService.RingRun!;
        Assert.Equal((2, 1, true, false), (again.CurrentFloor, again.EntryLevel, again.IsFighting, again.IsSweep));
        Assert.Equal(cards, again.RingDungeonCards.Select(static card => card.CardModeId));
        Assert.Equal((fight, ring), (again.SelectingRingDungeonCard!.CardModeId, again.RingCreating.Id));
        Assert.Equal(2, again.RingTracking.Count);
    }
}
