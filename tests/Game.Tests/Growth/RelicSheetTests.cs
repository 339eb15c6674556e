using Direction.Message;
using Owned;
using Treasures;

namespace Game.Tests.Growth;

/// <summary>Tests the sheet of relics by clicks, as a player uses it.</summary>
public sealed class RelicSheetTests : IDisposable
{
    private readonly TestHost host = new();

    public RelicSheetTests()
    {
        host.StartAsNewPlayer("en");
        PlayerService.QuestService.CheatMainQuest(60);
        host.RunUntilEnded(UIController.Screens.Push(ScreenType.screen_main_menu, playAnimation: false));
        OpenSheet();
    }

    private static TreasureItems Relics => PlayerService.RelicService.Relics;

    private static int Urns => PlayerService.MoneyService.GetMoney(MoneyType.relic).GetValueInInteger();

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_relic_can_be_found_and_enhanced_as_long_as_the_urns_last()
    {
        host.Click("Find");
        host.RunSeconds(0.5);
        Assert.Null(UIController.Modals.Current);

        PlayerService.MoneyService.AddMoney(MoneyType.relic, 60 + 16 + 17 + 5);
        host.Click("Find");
        host.RunSeconds(1);
        Assert.IsType<ModalRelicNewUnlock>(UIController.Modals.Current);
        host.Click("Equip");
        host.RunSeconds(1);
        Assert.Null(UIController.Modals.Current);

        var relic = Relics.GetOwnedIds().Single();
        Assert.Contains(host.Labels(), label => label.Text == Relics.GetName(relic));
        host.Hold("Enhance", 3);
        Assert.Equal((3, 5), (Relics.GetLevel(relic), Urns));
    }

    [Fact]
    public void A_relic_can_be_equipped_and_a_linked_word_shows_its_pets()
    {
        PlayerService.RelicService.CheatFind(101);
        PlayerService.RelicService.CheatFind(102);
        OpenSheet();

        host.Click(host.Nodes().OfType<TreasureCard>().ElementAt(8).Center);
        host.Click("Equip");
        host.RunSeconds(0.5);
        Assert.Equal(102, Relics.GetEquippedId(0));

        UIService.OpenModalAsync(Relics.LinkModal, args: Relics.GetLink(102, 0)).Forget();
        host.RunSeconds(0.5);
        Assert.Equal(
            PlayerService.PetService.PetConfigData.GetPetIdByType(Pet.PetType.fox),
            host.Nodes().OfType<OwnedCard>().Select(static card => card.Id));
    }

    private void OpenSheet()
    {
        WorldMessenger.Pub(new GotoHeroMessage(SheetType.sheet_relic, -1));
        host.RunSeconds(1);
    }
}
