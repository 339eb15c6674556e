using Artifact;
using Character;
using Effect;
using Enemy;
using EventAngryGiant;
using Gacha;
using GachaChest;
using Gameplay.Dungeon;
using MiniGame;
using Player;
using Relic;
using Trait;
using Utils;
using WorldLand;

namespace Game.Tests.Common;

public sealed class SpriteTests
{
    [Fact]
    public void What_the_game_shows_has_been_drawn()
    {
        using var device = new Stage();
        string[] keys =
        [
            .. Of<HeroRarityType>(LoadSpriteService.LoadHeroRarityIcon),
            .. Of<HeroRarityType>(LoadSpriteService.LoadHolderRaritySprite),
            .. Of<RarityEnum>(LoadSpriteService.LoadHolderRaritySprite),
            .. Of<RarityEnum>(LoadSpriteService.LoadRankRaritySprite),
            .. Of<RarityItemType>(LoadSpriteService.LoadRarityIcon),
            .. Of<TraitRarity>(LoadSpriteService.LoadTraitRarityIcon),
            .. Of<TraitSynergy>(LoadSpriteService.LoadTraitSynergyIcon),
            .. Of<StatType>(LoadSpriteService.LoadStatIcon),
            .. Of<StatType>(static stat => LoadSpriteService.LoadMasteryNodeIcon(EffectType.stat_change, stat)),
            .. Of<EffectType>(static type => LoadSpriteService.LoadEffectIcon(new EffectData
            {
                EffectType = type,
                EffectTargetId = type == EffectType.use_skill ? 101 : (int)StatType.attack,
            })),
            .. Of<MoneyType>(LoadSpriteService.LoadCurrencyIcon),
            .. Of<MiniGameChestType>(LoadSpriteService.LoadTowerChestIcon),
            .. Of<MiniGameRoomType>(static room => LoadSpriteService.LoadTowerImage("banner", room)),
            .. Of<GachaChestType>(LoadSpriteService.LoadGachaChestIcon),
            .. Of<GachaType>(LoadSpriteService.LoadGachaHolderSprite),
            .. Of<WorldLandClass>(LoadSpriteService.LoadWorldLandClass),
            .. Of<EventAngryGiantRankType>(LoadSpriteService.LoadAngryGiantRankIcon),
            .. Of<EventAngryGiantRankType>(LoadSpriteService.LoadAngryGiantRankIconBig),
            .. Of<ArtifactType>(static type => LoadSpriteService.LoadArtifactIcon(type, -1)),
            .. Enum.GetValues<EnemyType>().Where(static enemy => enemy is >= EnemyType.b1 and <= EnemyType.b8)
                .Select(LoadSpriteService.LoadBossIcon),
            .. EventEntrances.All.Select(static entrance => LoadSpriteService.LoadEventBanner(entrance.EventType)),
            .. Enum.GetValues<ResourceType>().Select(static type => LoadSpriteService.LoadIcon(
                type, type is ResourceType.hero or ResourceType.skill ? 101 : 1)),
            LoadSpriteService.LoadIcon(ResourceType.zodiac_star_random, (int)RarityEnum.mythic),
            LoadSpriteService.LoadHeroBanner(101),
            LoadSpriteService.LoadHeroUniqueSkillIcon(101),
            LoadSpriteService.LoadRelicIcon(RelicType.R1, 101),
            LoadSpriteService.LoadBoosterActive(1),
            LoadSpriteService.LoadBoosterIconDeactive("1"),
            LoadSpriteService.LoadShopBackground(""),
            LoadSpriteService.LoadShopBundleDecor(null),
            LoadSpriteService.LoadPowerArrowIcon(true),
            LoadSpriteService.LoadRingDungeonModeImage(DungeonRingDifficultMode.hard, 4),
            LoadSpriteService.LoadGemPackIcon(1),
            LoadSpriteService.LoadAngryGiantChestIcon("1"),
            LoadSpriteService.LoadAngryGiantPositionIconBig("4"),
        ];
        var drawn = Engine.Game.Current.Pictures;
        Assert.DoesNotContain(keys, key => key.Length > 0 && !drawn.Has(key));
    }

    [Fact]
    public void What_the_tables_name_has_been_drawn()
    {
        using var device = new Stage();
        var drawn = Engine.Game.Current.Pictures;
        Assert.All(Workbench.TablePictures.All(Engine.Game.Current.Content), wanted => Assert.True(drawn.Has(wanted.Key)));
    }

    private static IEnumerable<string> Of<T>(Func<T, string> find)
        where T : struct, Enum =>
        Enum.GetValues<T>().Where(static value => value.ToString() != "none").Select(find);
}
