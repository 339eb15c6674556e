using Diary;
using Quest;

namespace Game.Tests.Quests;

public sealed class QuestViewTests : IDisposable
{
    private readonly TestHost host = new();

    public QuestViewTests()
    {
        PlayerService.QuestService.CheatMainQuest(41);
        host.RunUntilEnded(PlayerService.InitializeServices());
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_battle_pass_opens_when_unlocked_and_closes_at_the_end_of_its_season()
    {
        PlayerService.QuestService.CheatMainQuest(42);
        host.RunSeconds(3);
        Assert.Equal(ModalType.modal_preview_hero_battle_pass, UIController.Modals.CurrentKey);
        host.RunUntilEnded(UIService.CloseModalAsync());
        Assert.Equal(ModalType.modal_battle_pass, UIController.Modals.CurrentKey);

        PlayerService.BattlePassService.CheatLevelBp(5);
        host.Now = host.Now.Date.AddDays(30).AddSeconds(-1);
        host.RunSeconds(4);
        Assert.Equal(0, UIController.Modals.Count);
        Assert.Equal(1, PlayerService.BattlePassService.GetLevel());
    }

    [Fact]
    public void At_midnight_the_open_diary_moves_from_the_current_day_to_the_new_one()
    {
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_diary));
        var dayTabs = host.Nodes().OfType<DiaryDayButtonController>().Single();
        Assert.Equal(0, dayTabs.SelectedDay);
        dayTabs.OpenTab(1);
        Assert.Equal(0, dayTabs.SelectedDay);
        PassMidnights();
        Assert.Equal(1, dayTabs.SelectedDay);

        // The tab of an older day stays open at midnight, and is still updated.
        dayTabs.OpenTab(0);
        PassMidnights();
        Assert.Equal(0, dayTabs.SelectedDay);
        PlayerService.CampaignService.CheatState(20101);
        Assert.Contains(host.Nodes().OfType<QuestItemViewUI>(), static row => row.ClaimButton.Interactable);
        dayTabs.OpenTab(2);
        Assert.Equal(2, dayTabs.SelectedDay);

        // The tab of the current day is replaced by that of the new day.
        PassMidnights(3);
        Assert.Equal(5, dayTabs.SelectedDay);
        PassMidnights();
        Assert.Equal(6, dayTabs.SelectedDay);
    }

    private void PassMidnights(int days = 1)
    {
        host.Now = host.Now.Date.AddDays(days);
        host.RunSeconds(2);
    }
}
