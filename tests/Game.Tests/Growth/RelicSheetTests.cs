using Direction.Message;
using Owned;
using Treasures;

namespace Game.Tests.Growth;

/// <summary>Tests the sheet of relics by clicks, as a player uses it.</summary>
public sealed class RelicSheetTests : IDisposable
{
    private readonly Stage stage = new();

    public RelicSheetTests()
    {
        stage.Begin("en");
        PlayerService.QuestService.CheatMainQuest(60);
        stage.Finish(UIController.Screens.Push(ScreenType.screen_main_menu, playAnimation: false));
        OpenSheet();
    }

    private static TreasureItems Relics => PlayerService.RelicService.Relics;

    private static int Urns => PlayerService.MoneyService.GetMoney(MoneyType.relic).GetValueInInteger();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_relic_can_be_found_and_enhanced_as_long_as_the_urns_last()
    {
        stage.Tap("Find");
        stage.Seconds(0.5);
        Assert.Null(UIController.Modals.Current);

        PlayerService.MoneyService.AddMoney(MoneyType.relic, 60 + 16 + 17 + 5);
        stage.Tap("Find");
        stage.Seconds(1);
        Assert.IsType<ModalRelicNewUnlock>(UIController.Modals.Current);
        stage.Tap("Equip");
        stage.Seconds(1);
        Assert.Null(UIController.Modals.Current);

        var relic = Relics.GetOwned().Single();
        Assert.Contains(stage.Texts(), label => label.Text == Relics.GetName(relic));
        stage.Hold("Enhance", 3);
        Assert.Equal((3, 5), (Relics.GetLevel(relic), Urns));
    }

    [Fact]
    public void A_relic_can_be_equipped_and_a_linked_word_shows_its_pets()
    {
        PlayerService.RelicService.CheatFind(101);
        PlayerService.RelicService.CheatFind(102);
        OpenSheet();

        stage.Tap(stage.Nodes().OfType<TreasureCard>().ElementAt(8).Center);
        stage.Tap("Equip");
        stage.Seconds(0.5);
        Assert.Equal(102, Relics.GetEquipped(0));

        UIService.OpenModalAsync(Relics.LinkView, args: Relics.GetLink(102, 0)).Forget();
        stage.Seconds(0.5);
        Assert.Equal(
            PlayerService.PetService.PetConfigData.GetPetIdByType(Pet.PetType.fox),
            stage.Nodes().OfType<OwnedCard>().Select(static card => card.Id));
    }

    private void OpenSheet()
    {
        WorldMessenger.Pub(new GotoHeroMessage(SheetType.sheet_relic, -1));
        stage.Seconds(1);
    }
}
