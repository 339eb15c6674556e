using Character;
using Direction.Message;
using Effect;
using PlayerData.Message;
using Trait;

namespace Game.Tests.Growth;

public sealed class TraitTests : IDisposable
{
    private readonly TestHost device = new();
    private readonly TraitService traits;

    public TraitTests()
    {
        device.StartAsNewPlayer("en");
        traits = PlayerService.TraitService;
        _ = PlayerService.EffectService;
    }

    private static int Keys => PlayerService.MoneyService.GetMoney(MoneyType.trait_key).GetValueInInteger();

    private static Dictionary<int, PlayerTrait> Slots =>
        Singleton.Of<PlayerSaveLoadService>().TraitCollection.SnapshotFromDevice!.TraitSlots;

    public void Dispose() => device.Dispose();

    [Fact]
    public void Locked_traits_stay_and_raise_the_price_of_a_draw()
    {
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, traits.ChangeTrait().LogicCode);
        PlayerService.MoneyService.AddMoney(MoneyType.trait_key, 20);
        traits.ChangeLockTraitStatus(1);
        Assert.Equal(LogicCode.SUCCESS, traits.ChangeTrait().LogicCode);
        Assert.Equal((15, 5), (Keys, Slots.Count));

        traits.ChangeLockTraitStatus(2);
        traits.ChangeLockTraitStatus(5);
        var traitsBefore = Slots.ToDictionary();
        Assert.Equal((15, 2), (traits.GetTraitCost(out var locked), locked));
        Assert.Equal(LogicCode.SUCCESS, traits.ChangeTrait().LogicCode);
        Assert.Equal([2, 5], Slots.Keys.Where(slot => traitsBefore[slot] == Slots[slot]));
        Assert.Equal(0, Keys);

        Assert.All([1, 3, 4], traits.ChangeLockTraitStatus);
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, traits.ChangeTrait().LogicCode);
        PlayerService.MoneyService.AddMoney(MoneyType.trait_key, 30);
        Assert.Equal((LogicCode.TRAIT_IS_LOCK_ALL, 30), (traits.ChangeTrait().LogicCode, Keys));
    }

    /// <summary>Only the highest bonus that a synergy has reached counts.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 0.02)]
    [InlineData(3, 0.04)]
    [InlineData(4, 0.04)]
    [InlineData(5, 0.1)]
    public void Traits_give_bonuses_for_their_rarity_and_synergy(int dwarfCount, double bossDamage)
    {
        var collection = new PlayerTraitCollection();
        for (var slot = 1; slot <= 5; slot++)
        {
            collection.TraitSlots[slot] = new PlayerTrait
            {
                Slot = slot, ID = 1, TraitRarity = TraitRarity.SS,
                TraitSynergy = slot <= dwarfCount ? TraitSynergy.Dwarf : (TraitSynergy)slot - 1,
            };
        }

        Singleton.Of<PlayerSaveLoadService>().TraitCollection.SaveData(collection);
        WorldMessenger.Pub(default(SelectSnapshotFinish));

        var effects = traits.GetAllActiveTraitEffects();
        Assert.Equal(2,
            effects.Where(static effect => effect.EffectTargetId == (int)StatType.attack).Sum(static effect => effect.EffectValue), 0.001);
        Assert.Equal(bossDamage,
            effects.Where(static effect => effect.EffectType == EffectType.boss_damaged_change).Sum(static effect => effect.EffectValue),
            0.001);
    }

    [Fact]
    public void Automatic_drawing_pauses_while_a_modal_covers_the_sheet()
    {
        PlayerService.QuestService.CheatMainQuest(120);
        PlayerService.MoneyService.AddMoney(MoneyType.trait_key, 100_000);
        device.RunUntilEnded(UIController.Screens.Push(ScreenType.screen_main_menu, playAnimation: false));
        WorldMessenger.Pub(new GotoHeroMessage(SheetType.sheet_trait, -1));
        device.RunSeconds(1);
        device.Click("Auto change");
        device.RunSeconds(1);
        device.Game.Input.Press(Key.Enter);
        device.RunSeconds(0.5);
        Assert.NotEqual(100_000, Keys);

        device.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_trait_info));
        var keysBefore = Keys;
        device.RunSeconds(3);
        Assert.Equal(keysBefore, Keys);
        device.RunUntilEnded(UIService.CloseModalAsync());
        device.RunSeconds(1);
        Assert.NotEqual(keysBefore, Keys);

        // A double click on "Stop" does not start drawing again.
        var stopButtonCenter = device.Labels().Last(static label => label.Text == "Stop").Center;
        device.Click(stopButtonCenter);
        device.RunSeconds(0.1);
        device.Click(stopButtonCenter);
        device.RunSeconds(1);
        Assert.Equal((0, false), (UIController.Modals.Count, traits.AutoChange));
        device.Click("Auto change");
        device.RunSeconds(1);
        Assert.Equal(1, UIController.Modals.Count);
    }

    /// <summary>Each second has up to ten draws, which all cost keys.</summary>
    [Theory]
    [InlineData(TraitRarity.S, 100_000, false)]
    [InlineData(TraitRarity.SS, 20, false)]
    [InlineData(TraitRarity.SS, 100_000, true)]
    public void Automatic_drawing_ends_with_a_good_trait_without_keys_or_when_stopped(TraitRarity targetRarity, int keys, bool isStopped)
    {
        PlayerService.MoneyService.AddMoney(MoneyType.trait_key, keys);
        var (draws, endCount) = (0, 0);
        traits.AutoChange = true;
        device.Game.Scene.Root.StartCoroutine(traits.AutoChangeTrait(() => draws++, () => endCount++, targetRarity));
        device.RunSeconds(1);
        Assert.InRange(draws, 1, 11);
        if (isStopped)
        {
            traits.AutoChange = false;
        }

        device.RunUntil(() => endCount > 0, 600);
        Assert.False(traits.AutoChange);
        Assert.Equal(keys - Keys, 5 * (draws - (keys == 20 ? 1 : 0)));
        Assert.Equal(!isStopped && keys > 20, traits.HasTraitTierSUnlocked(targetRarity));
    }
}
