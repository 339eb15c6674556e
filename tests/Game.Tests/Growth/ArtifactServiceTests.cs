using Artifact;
using Artifact.Message;
using Character;
using Effect;
using Notification;
using UnlockFeature;
using WorldLand;

namespace Game.Tests.Growth;

public sealed class ArtifactServiceTests : IDisposable
{
    private const int HammerId = 101;
    private const int FireId = 102;

    private readonly TestHost device = new();
    private readonly ArtifactService service;

    public ArtifactServiceTests()
    {
        device.StartAsNewPlayer("en");
        PlayerService.QuestService.CheatMainQuest(70);
        _ = PlayerService.EffectService;
        service = PlayerService.ArtifactService;
    }

    private static MoneyService Money => PlayerService.MoneyService;

    private static int Soul => Money.GetMoney(MoneyType.soul).GetValueInInteger();

    private static BigNumber Attack => PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack);

    public void Dispose() => device.Dispose();

    [Fact]
    public void An_artifact_can_be_bought_once_its_land_has_the_required_level()
    {
        SetLandLevel(1, 2);
        Assert.Equal("Opens when Cornsail Hill reaches level 3.", service.GetArtifactUnlockDescription(101));
        Assert.Equal((false, LogicCode.ARTIFACT_NOT_MEET_UNLOCK_CONDITION), (IsFeatureUnlocked, service.OnBuyArtifact(HammerId).LogicCode));

        SetLandLevel(1, 3);
        Assert.Equal((true, LogicCode.NOT_ENOUGH_RESOURCES), (IsFeatureUnlocked, service.OnBuyArtifact(HammerId).LogicCode));
        var attack = Attack;
        Money.AddMoney(MoneyType.soul, 400);
        Assert.Equal((LogicCode.SUCCESS, 0), (service.OnBuyArtifact(HammerId).LogicCode, Soul));
        Assert.True(Attack > attack);
        Assert.Equal(LogicCode.ARTIFACT_ALREADY_OWNED, service.OnBuyArtifact(HammerId).LogicCode);

        // The feature is unlocked, but the second artifact has a condition of its own.
        Assert.Equal(LogicCode.ARTIFACT_NOT_MEET_UNLOCK_CONDITION, service.OnBuyArtifact(FireId).LogicCode);
        Assert.Equal("Opens when Cornsail Hill reaches level 10.", service.Artifacts.Shop!.GetLockReason(FireId));
        Assert.Equal(LogicCode.ARTIFACT_NOT_HAVE_DATA, service.OnBuyArtifact(125).LogicCode);
    }

    [Fact]
    public void A_bought_artifact_can_be_equipped_at_once()
    {
        SetLandLevel(1, 3);
        Money.AddMoney(MoneyType.soul, 400);
        device.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_artifact_main));
        device.Click("Buy");
        device.RunSeconds(1);
        device.Click("Equip");
        Assert.True(service.Artifacts.IsEquipped(HammerId));
    }

    [Fact]
    public void Equipping_an_artifact_ends_the_skill_of_the_previous_one_of_its_kind()
    {
        BuyArtifacts(HammerId, FireId);
        var dots = SingleBehaviour.Of<NotificationService>();
        dots.InitData();
        Assert.Equal(ShowNotificationType.dot, dots.GetShowNotificationType(NotificationType.expedition_world_land));
        service.Artifacts.Equip(HammerId);
        Assert.Equal(ShowNotificationType.none, dots.GetShowNotificationType(NotificationType.expedition_world_land));
        Assert.Contains(service.Artifacts.Effects, static effect => effect.EffectType == EffectType.skill_damage_change);

        var equippedMessages = 0;
        WorldMessenger.Sub<ArtifactEquippedMessage>(() => equippedMessages++);
        service.Artifacts.Equip(FireId);
        service.Artifacts.Equip(FireId);
        Assert.Equal((FireId, 1), (service.Artifacts.GetEquippedId((int)ArtifactType.hephaestus), equippedMessages));
        Assert.DoesNotContain(service.Artifacts.Effects, static effect => effect.EffectType == EffectType.skill_damage_change);
    }

    [Fact]
    public void Artifact_prices_rise_by_the_same_amount_up_to_the_highest_level()
    {
        BuyArtifacts(HammerId);
        Money.SetMoney(MoneyType.soul, new BigNumber(UnitType.normal, 800));
        Assert.Equal((LogicCode.SUCCESS, 0), (service.Artifacts.Enhance(HammerId).LogicCode, Soul));
        service.Artifacts.CheatLevel(99);
        Money.SetMoney(MoneyType.soul, new BigNumber(UnitType.normal, 40_000));
        Assert.Equal((LogicCode.SUCCESS, 0), (service.Artifacts.Enhance(HammerId).LogicCode, Soul));
        Assert.Equal(LogicCode.ARTIFACT_MAX_LEVEL, service.Artifacts.Enhance(HammerId).LogicCode);
    }

    private static bool IsFeatureUnlocked => Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.artifact);

    private static void SetLandLevel(int land, int level) => PlayerService.WorldLandService.GetPlayerLand(land)!.Level = level;

    private void BuyArtifacts(params int[] artifacts)
    {
        SetLandLevel(1, WorldLandConstant.LAND_LEVEL_MAX);
        foreach (var artifact in artifacts)
        {
            Money.AddMoney(MoneyType.soul, 10_000);
            Assert.Equal(LogicCode.SUCCESS, service.OnBuyArtifact(artifact).LogicCode);
        }
    }
}
