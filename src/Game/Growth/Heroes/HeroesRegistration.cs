using Character;
using Cheat;
using Effect;
using Notification;
using Player;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static HeroService HeroService => Get<HeroService>();

    public static PlayerStatsService PlayerStatsService => Get<PlayerStatsService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerHeroCollection> HeroCollection { get; } = new("player_heroes");

    public SaveLoadService<PlayerStatsCollection> StatCollection { get; } = new("player_stats");
}

public sealed partial class ResourceKinds
{
    public ResourceKind Hero { get; } = new(ResourceType.hero)
    {
        Exists = static id => PlayerService.HeroService.HeroConfigData.TryGetHeroDetailConfigCsv(id, out _),
        Picture = LoadSpriteService.LoadHeroIcon,
        Card = static id => LoadSpriteService.LoadHolderRaritySprite(PlayerService.HeroService.GetHeroRarity(id)),
        Name = Numbered(LocalizeConstant.HERO_NAME_X),
        Open = static reward => PlayerService.HeroService.IsHeroOwned(reward.ResourceId) ? [HeroService.DuplicateHeroGems] : null,
        Receive = static reward => PlayerService.HeroService.OnEarnNewHero(reward.ResourceId),
        IsCounted = false,
    };
}

public sealed partial class EffectSources
{
    public EffectSource Heroes { get; } =
        new(EffectGroup.others, static () => PlayerService.HeroService.GetAllActiveHeroOwnedEffects());
}

public sealed partial class NotificationConditions
{
    public NotificationCondition HeroChange { get; } = new(
        NotificationType.hero_change, FeatureType.change_hero, static () => PlayerService.HeroService.GetNoti());
}

public sealed partial class CheatTabs
{
    public CheatTab Hero { get; } = new(CheatTabType.hero, "Hero", static row =>
    {
        var heroes = PlayerService.HeroService;
        var id = row.Choice([.. heroes.HeroConfigData.GetAllHeroesDetails().Select(static hero => hero.Id)]);
        row.Button("Earn", () => heroes.OnEarnNewHero(id.Value));
        var level = row.Number("level", "[Hero] cheat level invalid");
        row.Button("Level", () => heroes.CheatLevelHero(id.Value, level.Value));
        var stats = PlayerService.PlayerStatsService;
        row.Switch("Max damage", () => stats.IsCheatMaxDamage, isOn => stats.IsCheatMaxDamage = isOn);
    })
    {
        Plenty = static () =>
        {
            foreach (var hero in PlayerService.HeroService.HeroConfigData.GetAllHeroesDetails())
            {
                PlayerService.HeroService.OnEarnNewHero(hero.Id);
                PlayerService.HeroService.CheatLevelHero(hero.Id, 42);
            }
        },
    };

    public CheatTab Stat { get; } = new(CheatTabType.stat, "Stat", static row =>
    {
        var stat = row.Choice([.. PlayerService.PlayerStatsService.GetStatLevel().Keys]);
        var level = row.Number("level", "Level id wrong format int");
        row.Button("Set", () => PlayerService.PlayerStatsService.CheatStatLevel(stat.Value, level.Value));
    })
    {
        Plenty = static () =>
        {
            foreach (var stat in (StatType[])[StatType.attack, StatType.health])
            {
                PlayerService.PlayerStatsService.CheatStatLevel(stat, 5000);
            }
        },
    };
}
