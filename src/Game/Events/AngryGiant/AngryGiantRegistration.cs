using Cheat;
using EventAngryGiant;
using Events;
using Gameplay;
using Gameplay.Mode;
using Gameplay.Mode.Event;
using Notification;
using Shop;
using UnlockFeature;

namespace PlayerData;

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerEventAngryGiantCollection> EventAngryGiantCollection { get; } = new("player_event_angry_giant");
}

public sealed partial class GameModes
{
    public GameMode AngryGiant { get; } = new(GameplayMode.event_angry_giant, static () => [new ManagerModeEventAngryGiant()]);
}

public sealed partial class EventEntrances
{
    public EventEntrance AngryGiant { get; } = new(
        EventType.event_angry_giant, FeatureType.event_angry_giant, NotificationType.event_angry_giant,
        static () => new ResultCode().WithLogicCode(LogicCode.SUCCESS))
    {
        CustomOpen = static () => EventAngryGiantService.Enter(),
    };
}

public sealed partial class NotificationConditions
{
    public NotificationCondition AngryGiant { get; } = new(
        NotificationType.event_angry_giant, FeatureType.event_angry_giant,
        static () => PlayerService.EventService.EventAngryGiantService.GetShowNotificationType());
}

public sealed partial class PackRules
{
    // The shop offers the event's packs even while no season runs: the daily and weekly ones hold keys and candy, which
    // every player can use, and the special pack can be bought only once anyway.
    public PackRule AngryGiant { get; } = new(
        PackType.event_angry_giant, static () => Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.event_angry_giant))
    {
        IsOneTimePackOwned = static () => PlayerService.EventService.EventAngryGiantService.IsPurchaseSpecialPack,
    };
}

public sealed partial class PackBonusTexts
{
    public IReadOnlyList<PackBonusText> AngryGiant { get; } =
    [
        new(ResourceType.ultimate_guardian_pack_item_1, static () => PlayerService.EventService.EventAngryGiantService.Config.BonusKey),
        new(ResourceType.ultimate_guardian_pack_item_2,
            static () => PlayerService.EventService.EventAngryGiantService.Config.BonusRefreshShop),
        new(ResourceType.ultimate_guardian_pack_item_3,
            static () => (int)MathF.Round(100 * (PlayerService.EventService.EventAngryGiantService.Config.BonusCandyBattle - 1))),
    ];
}

public sealed partial class ResourceKinds
{
    public ResourceKind Trophy { get; } = new(ResourceType.money, (int)MoneyType.trophy)
    {
        PictureKey = static id => LoadSpriteService.LoadCurrencyIcon((MoneyType)id),
        ExplanationKey = KeyWithName<MoneyType>(LocalizeConstant.PREVIEW_MONEY),
        GiveToPlayer = static reward =>
            PlayerService.EventService.EventAngryGiantService.AddTrophy(reward.ResourceBigNumber.GetValueInInteger()),
    };

    public IReadOnlyList<ResourceKind> AngryGiantPerks { get; } =
    [
        MakePerk(ResourceType.ultimate_guardian_pack_item_1, LoadSpriteService.LoadCurrencyIcon(MoneyType.event_angry_giant_key)),
        MakePerk(ResourceType.ultimate_guardian_pack_item_2, "icon_menu/shop"),
        MakePerk(ResourceType.ultimate_guardian_pack_item_3, LoadSpriteService.LoadCurrencyIcon(MoneyType.candy)),
    ];
}

public sealed partial class CheatRows
{
    public CheatRowDefinition AngryGiant { get; } = new(CheatRowType.angry_giant, "Angry Giant", static row =>
    {
        var rank = row.AddChoice<EventAngryGiantRankType>();
        var level = row.AddNumber("level", "Invalid level");
        row.AddButton("Set", () => Service.CheatSetRankAndLevel(rank.Value, level.Value));
        row.AddButton("New bots", static () => Service.CheatReRollBotTrophy());
    });

    public CheatRowDefinition AngryGiantTrophies { get; } = new(CheatRowType.angry_giant_trophies, "Trophies", static row =>
    {
        var trophies = row.AddNumber("trophies", "Invalid trophy");
        row.AddButton("Set", () => Service.CheatSetTrophy(trophies.Value));
    });

    private static EventAngryGiantService Service => PlayerService.EventService.EventAngryGiantService;
}
