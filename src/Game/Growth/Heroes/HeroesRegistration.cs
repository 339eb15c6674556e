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
        PictureKey = LoadSpriteService.LoadHeroIcon,
        CardKey = static id => LoadSpriteService.LoadHolderRaritySprite(PlayerService.HeroService.GetHeroRarity(id)),
        NameKey = KeyWithId(LocalizeConstant.HERO_NAME_X),
        GetContent = static reward => PlayerService.HeroService.IsHeroOwned(reward.ResourceId) ? [HeroService.DuplicateHeroGems] : null,
        GiveToPlayer = static reward => PlayerService.HeroService.OnEarnNewHero(reward.ResourceId),
        ShowsAmount = false,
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

public sealed partial class CheatRows
{
    public CheatRowDefinition Hero { get; } = new(CheatRowType.hero, "Hero", static row =>
    {
        var heroes = PlayerService.HeroService;
        var id = row.AddChoice([.. heroes.HeroConfigData.GetAllHeroesDetails().Select(static hero => hero.Id)]);
        row.AddButton("Earn", () => heroes.OnEarnNewHero(id.Value));
        var level = row.AddNumber("level", "[Hero] cheat level invalid");
        row.AddButton("Level", () => heroes.CheatLevelHero(id.Value, level.Value));
        var stats = PlayerService.PlayerStatsService;
        row.AddSwitch("Max damage", () => stats.IsCheatMaxDamage, isOn => stats.IsCheatMaxDamage = isOn);
    })
    {
        GivePlenty = static () =>
        {
            foreach (var hero in PlayerService.HeroService.HeroConfigData.GetAllHeroesDetails())
            {
                PlayerService.HeroService.OnEarnNewHero(hero.Id);
                PlayerService.HeroService.CheatLevelHero(hero.Id, 42);
            }
        },
    };

    public CheatRowDefinition Stat { get; } = new(CheatRowType.stat, "Stat", static row =>
    {
        var stat = row.AddChoice([.. PlayerService.PlayerStatsService.GetStatLevel().Keys]);
        var level = row.AddNumber("level", "Level id wrong format int");
        row.AddButton("Set", () => PlayerService.PlayerStatsService.CheatStatLevel(stat.Value, level.Value));
    })
    {
        GivePlenty = static () =>
        {
            foreach (var stat in (StatType[])[StatType.attack, StatType.health])
            {
                PlayerService.PlayerStatsService.CheatStatLevel(stat, 5000);
            }
        },
    };
}
