using Direction.Message;
using Gear;
using global::Owned;
using ItemLinking;
using Ring;
using Skill;
using Tutorial;
using UI.Model.FuseEnhance;
using Utils;

namespace Game.Tests.Growth;

/// <summary>Tests the sheets of gear, skills and pets by clicks, as a player uses them.</summary>
public sealed class ItemSheetsTests : IDisposable
{
    private readonly Stage stage = new();

    public ItemSheetsTests()
    {
        stage.Begin("en");
        PlayerService.QuestService.CheatMainQuest(120);
        stage.Finish(UIController.Screens.Push(ScreenType.screen_main_menu, playAnimation: false));
    }

    private static SlottedItems Skills => PlayerService.SkillService.Skills;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_skill_is_equipped_in_the_slot_that_the_player_clicks()
    {
        Skills.OnEarn(102, 3);
        OpenSheet(SheetType.sheet_skill);

        Tap(Card(102));
        stage.Tap("Equip");
        stage.Seconds(0.5);
        Assert.Null(UIController.Modals.Current);
        Assert.Contains(stage.Texts(), static label => label.Text == "Click a slot for it.");
        Tap(Slot(4));

        Assert.Equal(102, Skills.GetInSlot(4));
        Tap(Slot(4));
        stage.Tap("Enhance");
        stage.Seconds(0.5);
        Assert.Equal(2, Skills.GetLevel(102));
        stage.Tap("Remove");
        stage.Seconds(0.5);
        Assert.Equal((0, null), (Skills.EquippedIds.Count(), UIController.Modals.Current));

        // Leaving the sheet cancels the choice of a slot.
        Tap(Card(102));
        stage.Tap("Equip");
        stage.Seconds(0.5);
        OpenSheet(SheetType.sheet_pet);
        OpenSheet(SheetType.sheet_skill);
        Tap(Slot(1));
        Assert.Empty(Skills.EquippedIds);
    }

    [Fact]
    public void The_tutorial_hand_points_at_the_card_the_equip_button_and_the_slot()
    {
        Skills.OnEarn(103, 1);
        Skills.OnEarn(102, 1);
        OpenSheet(SheetType.sheet_skill);
        var sheet = stage.Nodes().OfType<SheetSkillUI>().Single();

        sheet.ExecuteTutorial();
        AssertPointsAt(() => Card(102));
        Tap(Card(102));
        AssertPointsAt(() => Button("Equip"));
        stage.Tap("Equip");
        AssertPointsAt(() => Slot(1));
        stage.Tap("Cancel");
        AssertPointsAt(() => Card(102));
        sheet.HideTutorialHand();
        Assert.DoesNotContain(stage.Nodes(), static node => node is TutorialHand { Visible: true });
    }

    [Fact]
    public void Enhance_all_and_quick_equip_show_their_results_or_why_nothing_changed()
    {
        var weapons = PlayerService.GearService.Weapons;
        weapons.OnEarn(1, 9999);
        OpenSheet(SheetType.sheet_weapon);
        Assert.Contains(stage.Texts(), static label => label.Text == "Lv 1");

        stage.Tap("Enhance all");
        stage.Seconds(1);

        Assert.IsType<ModalFuseEnhance>(UIController.Modals.Current);
        Assert.True(weapons.IsMaxLevel(1) && weapons.IsMaxLevel(2) && weapons.IsOwned(3));
        stage.Tap("OK");
        stage.Seconds(1);
        stage.Tap("OK");
        stage.Seconds(1);
        stage.Tap("Quick equip");
        stage.Seconds(0.5);
        Assert.Equal(weapons.BestId, weapons.EquippedId);
        Assert.False(weapons.CanShowNoti());

        // If there is nothing to do, the buttons say why.
        AssertToast("Enhance all", "Not enough yet. We counted twice.");
        AssertToast("Quick equip", "The best you have is in use already.");
        Skills.OnEarn(102, 1);
        AssertToast("Quick equip", "Something better waits under Skills.");
    }

    [Fact]
    public void Cards_offer_to_fill_a_slot_that_unlocks_while_the_sheet_is_open()
    {
        PlayerService.QuestService.CheatMainQuest(79);
        var pets = PlayerService.PetService.Pets;
        foreach (var id in (int[])[1, 2, 3, 4])
        {
            pets.OnEarn(id, 1);
        }

        pets.QuickEquip();
        OpenSheet(SheetType.sheet_pet);
        Assert.Empty(FindAddButtons());

        PlayerService.QuestService.CheatMainQuest(80);
        Tap(Assert.Single(FindAddButtons()));
        Assert.Equal(1, pets.GetInSlot(4));

        IEnumerable<Node> FindAddButtons() => Stage.Below(Card(1)).OfType<BaseButtonUI>().Skip(1);
    }

    [Fact]
    public void A_link_set_updates_when_its_items_are_enhanced_through_the_slots()
    {
        foreach (var id in (int[])[101, 102, 103])
        {
            Skills.OnEarn(id, 9);
            Skills.TryQuickEquip(id);
        }

        PlayerService.ItemLinkingService.EnhanceAllLinking(ItemLinkingType.skill);
        OpenSheet(SheetType.sheet_skill);
        stage.Tap("Links");
        stage.Seconds(0.5);
        var enhanceButton = stage.Nodes().OfType<LinkingRowItemViewUI>().First()
            .Children.SelectMany(Stage.Below).OfType<BaseButtonUI>().Last();
        Assert.True(enhanceButton.IsGrey);

        for (var slot = 1; slot <= 3; slot++)
        {
            Tap(Slot(slot));
            stage.Tap("Enhance");
            stage.Finish(UIService.CloseModalAsync());
        }

        Assert.False(enhanceButton.IsGrey);
    }

    /// <summary>The list below the ring doesn't change to the rings.</summary>
    [Fact]
    public void A_click_on_the_equipped_ring_opens_only_its_details()
    {
        PlayerService.RingService.EquipRing(PlayerService.RingService.CheatForge(RarityEnum.rare, 4).Id);
        OpenSheet(SheetType.sheet_weapon);

        Tap(stage.Nodes().OfType<RingItemElement>().First());
        Assert.IsType<ModalRingDetailUI>(UIController.Modals.Current);
        stage.Finish(UIService.CloseModalAsync());

        Assert.Contains(stage.Nodes(), static node => node is SheetGearWeaponUI { IsEnabled: true });
    }

    private void OpenSheet(SheetType sheet)
    {
        WorldMessenger.Pub(new GoToItemMessage(sheet, -1));
        stage.Seconds(0.5);
    }

    private void AssertToast(string button, string message)
    {
        stage.Seconds(3);
        stage.Tap(button);
        stage.Seconds(0.3);
        Assert.Contains(stage.Texts(), label => label.Text == message);
    }

    private void Tap(Node node)
    {
        stage.Tap(node.Center);
        stage.Seconds(0.5);
    }

    private void AssertPointsAt(Func<Node> target)
    {
        stage.Seconds(0.5);
        var hand = stage.Nodes().OfType<TutorialHand>().Last(static hand => hand.Visible);
        Assert.InRange(Vector2.Distance(hand.Center, target().Center), 50, 95);
    }

    private BaseButtonUI Button(string text) =>
        stage.Nodes().OfType<BaseButtonUI>().Single(button => button.Text == text);

    private OwnedElement Card(int id) => stage.Nodes().OfType<OwnedElement>().Single(card => card.Id == id);

    private OwnedSlotUI Slot(int number) => stage.Nodes().OfType<OwnedSlotUI>().Single(slot => slot.Slot == number);
}
