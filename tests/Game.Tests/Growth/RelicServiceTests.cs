using Character;
using Messengers;
using Notification;
using PlayerData.Message;
using Relic;
using Relic.Message;

namespace Game.Tests.Growth;

public sealed class RelicServiceTests : IDisposable
{
    private readonly TestHost device = new();
    private readonly RelicService service;

    public RelicServiceTests()
    {
        device.StartAsNewPlayer("en");
        _ = PlayerService.EffectService;
        service = PlayerService.RelicService;
    }

    private static MoneyService Money => PlayerService.MoneyService;

    private static int Urns => Money.GetMoney(MoneyType.relic).GetValueInInteger();

    private static BigNumber Attack => PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack);

    public void Dispose() => device.Dispose();

    [Fact]
    public void Relics_are_found_kind_by_kind_until_all_are_owned()
    {
        var unlockMessages = 0;
        WorldMessenger.Sub<RelicUnlockMessage>(() => unlockMessages++);
        Money.AddMoney(MoneyType.relic, 59);
        Assert.Equal((LogicCode.NOT_ENOUGH_RESOURCES, -1, 59), (service.UnlockNewRelic(out var noRelic).LogicCode, noRelic, Urns));

        Money.AddMoney(MoneyType.relic, 1);
        Assert.Equal((LogicCode.SUCCESS, 0), (service.UnlockNewRelic(out var firstRelic).LogicCode, Urns));
        Assert.Equal(firstRelic, service.Relics.GetEquippedId((int)RelicType.R1));
        Assert.Equal("1/28", service.GetRelicDiscovered());

        Money.AddMoney(MoneyType.relic, new BigNumber(UnitType.B, 1));
        var kinds = new List<int> { 0 };
        while (service.UnlockNewRelic(out var relic).LogicCode == LogicCode.SUCCESS)
        {
            kinds.Add(service.Relics.Find(relic)!.Kind);
        }

        Assert.Equal(Enumerable.Range(0, 28).Select(static turn => turn / 4), kinds);
        Assert.Equal((28, 28), (service.Relics.GetOwnedIds().Count, unlockMessages));
        Assert.Equal(LogicCode.RELIC_UNLOCKED_ALL_RELIC, service.UnlockNewRelic(out _).LogicCode);
        Assert.False(service.GetFindCost(out _));
    }

    [Fact]
    public void Enhancing_costs_urns_and_raises_the_stats_up_to_the_highest_level()
    {
        service.CheatFind(101);
        var bonusSumCount = 0;
        MessengerExtension.Sub(MessageId.effect_passive_changed, _ => bonusSumCount++);
        Assert.Equal(LogicCode.RELIC_NOT_OWNED_YET, service.Relics.Enhance(103).LogicCode);
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, service.Relics.Enhance(101).LogicCode);

        Money.AddMoney(MoneyType.relic, 16);
        var attack = Attack;
        Assert.Equal((LogicCode.SUCCESS, 0, 2), (service.Relics.Enhance(101).LogicCode, Urns, service.Relics.GetLevel(101)));
        Assert.True(Attack > attack);
        Assert.Equal(1, bonusSumCount);

        Money.AddMoney(MoneyType.relic, new BigNumber(UnitType.B, 1));
        while (service.Relics.Enhance(101).LogicCode == LogicCode.SUCCESS)
        {
        }

        Assert.Equal((100, LogicCode.RELIC_MAX_LEVEL), (service.Relics.GetLevel(101), service.Relics.Enhance(101).LogicCode));
    }

    [Fact]
    public void The_red_dot_shows_while_the_player_can_pay_for_a_find()
    {
        PlayerService.QuestService.CheatMainQuest(80);
        var dots = SingleBehaviour.Of<NotificationService>();
        dots.InitData();
        var shownDot = ShowNotificationType.none;
        WorldMessenger.Sub<NotificationMessage>(message =>
            shownDot = message.NotificationType == NotificationType.relic ? message.ShowNotificationType : shownDot);

        Money.AddMoney(MoneyType.relic, 60);
        device.RunFrames();
        Assert.Equal(ShowNotificationType.dot, shownDot);
        service.UnlockNewRelic(out _);
        device.RunFrames();
        Assert.Equal(ShowNotificationType.none, shownDot);
    }

    [Fact]
    public void Loading_another_save_updates_the_equipped_relics_and_the_stats()
    {
        var attack = Attack;
        var otherSave = new PlayerRelicCollection();
        otherSave.Relics.Add(125);
        otherSave.Relics.Equip((int)RelicType.R7, 125);
        var damage = PlayerService.PlayerStatsService.GetPlayerStat(StatType.critical_damage);

        Singleton.Of<PlayerSaveLoadService>().RelicCollection.SaveData(otherSave);
        WorldMessenger.Pub(default(SelectSnapshotFinish));

        Assert.True(Attack > attack);
        Assert.Equal(
            0.05f, (PlayerService.PlayerStatsService.GetPlayerStat(StatType.critical_damage) - damage).GetUnit(UnitType.normal), 0.001f);
    }

    [Fact]
    public void Relics_are_saved_and_collapsed_kinds_only_on_the_device()
    {
        var collection = new PlayerRelicCollection();
        collection.Relics.Add(105);
        collection.Relics.SetLevel(105, 7);
        collection.Relics.Equip((int)RelicType.R2, 105);
        collection.CollapsedKinds.Add(RelicType.R3);

        var savedText = Write(forDevice: true);
        var loadedSave = SavedFields.Read<PlayerRelicCollection>(Platform.DocumentJson.Read(savedText));

        Assert.Equal(
            (7, 105, RelicType.R3),
            (loadedSave.Relics.GetLevel(105), loadedSave.Relics.EquippedIds.Single(), loadedSave.CollapsedKinds.Single()));
        Assert.Contains("\"relic_owned\":{\"105\":{\"relic_id\":105,\"level\":7}}", savedText);
        Assert.Contains("\"relic_equipped\":{\"R2\":{\"relic_type\":1,\"relic_id\":105}}", savedText);
        Assert.DoesNotContain("collapse", Write(forDevice: false));

        string Write(bool forDevice) => System.Text.Encoding.UTF8.GetString(SavedFields.Write(collection, forDevice));
    }

    /// <summary>
    /// If one relic cast a skill that activates another relic, the end of this cast would deactivate the other relic,
    /// even while the player's own cast of the same skill still runs.
    /// </summary>
    [Fact]
    public void No_relic_casts_a_skill_that_activates_another_relic()
    {
        var castSkills = service.Config.Relics.Where(static relic => relic.Effects[0].Effect.EffectType == Effect.EffectType.use_skill)
            .Select(static relic => relic.Effects[0].Effect.EffectTargetId);
        var triggerSkills = service.Config.Relics.Where(static relic => relic.TriggerType == Treasures.TreasureTriggerType.skill_active)
            .Select(static relic => relic.TriggerTargetId);
        Assert.Empty(castSkills.Intersect(triggerSkills));
    }
}
