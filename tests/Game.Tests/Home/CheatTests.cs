using Character;
using Cheat;
using Gameplay;
using Platform;
using Player;
using Quest;
using TimeManager;
using UnlockFeature;
using UnlockFeature.Message;

namespace Game.Tests.Home;

public sealed class CheatTests : IDisposable
{
    private readonly TestHost host = new();

    public CheatTests()
    {
        host.StartAsNewPlayer("en");
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_cheat));
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void Cheat_rows_can_be_used_with_the_keyboard()
    {
        Press(Key.Tab);
        Type("gem");
        Press(Key.Tab);
        Type("A");
        Press(Key.Tab);
        Type("5");
        Press(Key.Enter);
        Assert.Equal(5000, PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger());
        Type("x");
        Press(Key.Enter);
        Assert.Contains(host.Labels(), static label => label.Text == "Value wrong format int");
    }

    public static TheoryData<string, Func<object>, object> Commands => new()
    {
        { "Money: gem A 5 Set", static () => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger(), 5000 },
        { "Hero: 102 Earn", static () => PlayerService.HeroService.IsHeroOwned(102), true },
        { "Hero: 101 999 Level", static () => PlayerService.HeroService.GetHeroLevel(101), HeroConstant.HERO_LEVEL_MAX },
        { "Stat: health 12 Set", static () => PlayerService.PlayerStatsService.GetStatLevel(StatType.health), 12 },
        { "Campaign: 20307 Set", static () => PlayerService.CampaignService.GetCurrentStage(), 20307 },
        { "Pet: 2 5 Earn", static () => PlayerService.PetService.Pets.GetFragmentOwned(2), 5 },
        { "Skill: All", static () => PlayerService.SkillService.Skills.Table.Ids.All(PlayerService.SkillService.Skills.IsOwned), true },
        { "Mastery: 7 Add", static () => PlayerService.MasteryService.GetMasterPoint(), 8 },
        { "Summon: pet 25 Level", static () => PlayerService.GachaService.GetMaxLevelGacha(), 10 },
        { "Chest: summon Open", static () => PlayerService.SkillService.Skills.GetFirstOwnedId() +
            PlayerService.PetService.Pets.GetFirstOwnedId() + PlayerService.GearService.Weapons.GetFirstOwnedId() > 0, true },
        { "Quest: 57 Set", static () => PlayerService.QuestService.GetCurrentMainQuestId(), 57 },
        { "Clock: A week", static () => TimeService.CurrentTime.Day, 11 },
        { "Clock: To midnight", static () => TimeService.GetTimeRemainEndOfDay.TotalSeconds is > 0 and < 6, true },
        { "Ads: No ads", static () => PlatformServices.Current.Faults.NoAds, true },
    };

    [Theory]
    [MemberData(nameof(Commands))]
    public void Cheat_commands_take_effect_at_once(string command, Func<object> read, object expected)
    {
        Assert.NotEqual(expected, read());
        CheatRows.RunCommand(command);
        Assert.Equal(expected, read());
    }

    [Fact]
    public void Dungeon_cheat_without_a_level_keeps_the_selected_level()
    {
        var dungeons = PlayerService.DungeonService;
        dungeons.CheatSelectedDungeonLevel(GameplayMode.gem_dungeon, 7);
        CheatRows.RunCommand("Mode: gem_dungeon Go");
        Assert.Equal(7, dungeons.GetSelectedDungeonLevel(GameplayMode.gem_dungeon));
    }

    [Theory]
    [InlineData("Campaign: 10111 Set")]
    [InlineData("Campaign: 9999 Set")]
    [InlineData("Campaign: -20101 Set")]
    [InlineData("Campaign: Set")]
    [InlineData("Money: gem A -5 Set")]
    [InlineData("Hero: 102 5 Level")]
    [InlineData("Hero: 101 0 Level")]
    [InlineData("Stat: attack_speed 999999 Set")]
    [InlineData("Weapon: 999999 1 Earn")]
    [InlineData("Weapon: 1 -1 Earn")]
    [InlineData("Mastery: 100 Remove")]
    [InlineData("Quest: 0 Set")]
    [InlineData("Clock: 1e300 Add")]
    [InlineData("Member: -1 Add")]
    [InlineData("Member: 999999999 Add")]
    public void Invalid_cheat_commands_fail_with_a_message(string command) =>
        Assert.NotEmpty(Assert.Throws<CheatException>(() => CheatRows.RunCommand(command)).Message);

    [Fact]
    public void Quest_cheat_unlocks_features_and_shows_the_new_quest()
    {
        host.Game.Interface.Add(new MainQuestUIManager()).Initialize();
        host.RunUntilEnded(UIController.ActivitySleepMode.Show(ActivityType.activity_touch_effect));
        _ = Singleton.Of<UnlockFeatureService>();
        var unlockedFeatures = new List<FeatureType>();
        WorldMessenger.Sub<UnlockNewFeatureMessage>(message => unlockedFeatures.AddRange(message.FeatureTypes));
        CheatRows.RunCommand("Quest: 60 Set");
        Assert.Contains(FeatureType.daily_quest, unlockedFeatures);
        Assert.Contains(PlayerService.QuestService.GetCurrentMainQuest().BaseQuest!.GetDescription(false, false),
            host.Labels().Select(static label => label.Text));

        UIService.CloseModal();
        Assert.True(host.RunUntil(static () => UIController.Modals.CurrentKey == ModalType.modal_on_unlock_feature, 5));
    }

    [Fact]
    public void Cheat_button_is_visible_only_while_cheats_are_on()
    {
        host.Game.Interface.Add(new CheatButton());
        Assert.DoesNotContain(host.Nodes(), static node => node is CheatButton);
        PlayerService.ChangeCheatStatus();
        Assert.Contains(host.Nodes(), static node => node is CheatButton);
        PlayerService.ChangeCheatStatus();
        Assert.DoesNotContain(host.Nodes(), static node => node is CheatButton);
    }

    private void Press(Key key)
    {
        host.Game.Input.Press(key);
        host.RunFrames(1);
    }

    private void Type(string text)
    {
        host.Game.Input.Type(text);
        host.RunFrames(1);
    }
}
