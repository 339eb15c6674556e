using Character;
using Direction.Message;
using Gear;
using global::Owned;
using ItemLinking;
using Player;
using Ring;
using Skill;
using Tutorial;
using UI.Model.FuseEnhance;
using Utils;

namespace Game.Tests.Growth;

/// <summary>Tests the sheets of gear, skills and pets by clicks, as a player uses them.</summary>
public sealed class ItemSheetsTests : IDisposable
{
    private readonly TestHost host = new();

    public ItemSheetsTests()
    {
        host.StartAsNewPlayer("en");
        PlayerService.QuestService.CheatMainQuest(120);
        host.RunUntilEnded(UIController.Screens.Push(ScreenType.screen_main_menu, playAnimation: false));
    }

    private static SlottedItems Skills => PlayerService.SkillService.Skills;

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_skill_is_equipped_in_the_slot_that_the_player_clicks()
    {
        Skills.OnEarn(102, 3);
        OpenSheet(SheetType.sheet_skill);

        Click(FindCard(102));
        host.Click("Equip");
        host.RunSeconds(0.5);
        Assert.Null(UIController.Modals.Current);
        Assert.Contains(host.Labels(), static label => label.Text == "Click a slot for it.");
        Click(FindSlot(4));

        Assert.Equal(102, Skills.GetIdInSlot(4));
        Click(FindSlot(4));
        host.Click("Enhance");
        host.RunSeconds(0.5);
        Assert.Equal(2, Skills.GetLevel(102));
        host.Click("Remove");
        host.RunSeconds(0.5);
        Assert.Equal((0, null), (Skills.EquippedIds.Count(), UIController.Modals.Current));

        // Leaving the sheet cancels the choice of a slot.
        Click(FindCard(102));
        host.Click("Equip");
        host.RunSeconds(0.5);
        OpenSheet(SheetType.sheet_pet);
        OpenSheet(SheetType.sheet_skill);
        Click(FindSlot(1));
        Assert.Empty(Skills.EquippedIds);
    }

    [Fact]
    public void The_tutorial_hand_points_at_the_card_the_equip_button_and_the_slot()
    {
        Skills.OnEarn(103, 1);
        Skills.OnEarn(102, 1);
        OpenSheet(SheetType.sheet_skill);
        var sheet = host.Nodes().OfType<SheetSkillUI>().Single();

        sheet.ExecuteTutorial();
        AssertPointsAt(() => FindCard(102));
        Click(FindCard(102));
        AssertPointsAt(() => FindButton("Equip"));
        host.Click("Equip");
        AssertPointsAt(() => FindSlot(1));
        host.Click("Cancel");
        AssertPointsAt(() => FindCard(102));
        sheet.HideTutorialHand();
        Assert.DoesNotContain(host.Nodes(), static node => node is TutorialHand { Visible: true });
    }

    [Fact]
    public void Enhance_all_and_quick_equip_show_their_results_or_why_nothing_changed()
    {
        var weapons = PlayerService.GearService.Weapons;
        weapons.OnEarn(1, 9999);
        OpenSheet(SheetType.sheet_weapon);
        Assert.Contains(host.Labels(), static label => label.Text == "Lv 1");

        host.Click("Enhance all");
        host.RunSeconds(1);

        Assert.IsType<ModalFuseEnhance>(UIController.Modals.Current);
        Assert.True(weapons.IsMaxLevel(1) && weapons.IsMaxLevel(2) && weapons.IsOwned(3));
        host.Click("OK");
        host.RunSeconds(1);
        host.Click("OK");
        host.RunSeconds(1);
        host.Click("Quick equip");
        host.RunSeconds(0.5);
        Assert.Equal(weapons.BestId, weapons.EquippedId);
        Assert.False(weapons.CanShowNoti());

        // If nothing can be enhanced or equipped, a toast says why.
        AssertClickShowsToast("Enhance all", "Not enough yet. We counted twice.");
        AssertClickShowsToast("Quick equip", "The best you have is in use already.");
        Skills.OnEarn(102, 1);
        AssertClickShowsToast("Quick equip", "Something better waits under Skills.");
    }

    [Fact]
    public void Cards_offer_to_fill_a_slot_that_unlocks_while_the_sheet_is_open()
    {
        PlayerService.QuestService.CheatMainQuest(106);
        var pets = PlayerService.PetService.Pets;
        foreach (var id in (int[])[1, 2, 3, 4])
        {
            pets.OnEarn(id, 1);
        }

        pets.QuickEquip();
        OpenSheet(SheetType.sheet_pet);
        Assert.Empty(FindAddButtons());

        PlayerService.QuestService.CheatMainQuest(107);
        Click(Assert.Single(FindAddButtons()));
        Assert.Equal(1, pets.GetIdInSlot(4));

        IEnumerable<Node> FindAddButtons() => TestHost.GetVisibleTree(FindCard(1)).OfType<BaseButtonUI>().Skip(1);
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
        host.Click("Links");
        host.RunSeconds(0.5);
        var enhanceButton = host.Nodes().OfType<LinkingRowItemViewUI>().First()
            .Children.SelectMany(TestHost.GetVisibleTree).OfType<BaseButtonUI>().Last();
        Assert.True(enhanceButton.IsGrey);

        for (var slot = 1; slot <= 3; slot++)
        {
            Click(FindSlot(slot));
            host.Click("Enhance");
            host.RunUntilEnded(UIService.CloseModalAsync());
        }

        Assert.False(enhanceButton.IsGrey);
    }

    [Fact]
    public void Open_details_of_a_pet_follow_the_heros_attack()
    {
        PlayerService.PetService.Pets.OnEarn(1, 1);
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_pet_detail, args: 1));
        PlayerService.PlayerStatsService.CheatStatLevel(StatType.attack, 500);
        host.RunSeconds(0.1);
        var attack = PlayerService.PetService.GetPetGameplayStat(1).GetStat(StatType.attack);
        Assert.Contains(host.Labels(), label => label.Text == PlayerStatsService.GetValueText(attack, StatType.attack));
    }

    /// <summary>The list below the equipped items still shows the weapons, and doesn't change to the rings.</summary>
    [Fact]
    public void A_click_on_the_equipped_ring_opens_only_its_details()
    {
        PlayerService.RingService.EquipRing(PlayerService.RingService.CheatForge(RarityEnum.rare, 4).Id);
        OpenSheet(SheetType.sheet_weapon);

        Click(host.Nodes().OfType<RingItemElement>().First());
        Assert.IsType<ModalRingDetailUI>(UIController.Modals.Current);
        host.RunUntilEnded(UIService.CloseModalAsync());

        Assert.Contains(host.Nodes(), static node => node is SheetGearWeaponUI { IsEnabled: true });
    }

    private void OpenSheet(SheetType sheet)
    {
        WorldMessenger.Pub(new GoToItemMessage(sheet, -1));
        host.RunSeconds(0.5);
    }

    private void AssertClickShowsToast(string button, string message)
    {
        host.RunSeconds(3);
        host.Click(button);
        host.RunSeconds(0.3);
        Assert.Contains(host.Labels(), label => label.Text == message);
    }

    private void Click(Node node)
    {
        host.Click(node.Center);
        host.RunSeconds(0.5);
    }

    private void AssertPointsAt(Func<Node> target)
    {
        host.RunSeconds(0.5);
        var hand = host.Nodes().OfType<TutorialHand>().Last(static hand => hand.Visible);
        Assert.InRange(Vector2.Distance(hand.Center, target().Center), 50, 95);
    }

    private BaseButtonUI FindButton(string text) =>
        host.Nodes().OfType<BaseButtonUI>().Single(button => button.Text == text);

    private OwnedElement FindCard(int id) => host.Nodes().OfType<OwnedElement>().Single(card => card.Id == id);

    private OwnedSlotUI FindSlot(int number) => host.Nodes().OfType<OwnedSlotUI>().Single(slot => slot.Slot == number);
}
