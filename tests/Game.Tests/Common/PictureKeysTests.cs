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

public sealed class PictureKeysTests
{
    [Fact]
    public void Every_picture_named_in_code_exists()
    {
        using var device = new TestHost();
        string[] keys =
        [
            .. ForEach<HeroRarityType>(LoadSpriteService.LoadHeroRarityIcon),
            .. ForEach<HeroRarityType>(LoadSpriteService.LoadHolderRaritySprite),
            .. ForEach<RarityEnum>(LoadSpriteService.LoadHolderRaritySprite),
            .. ForEach<RarityEnum>(LoadSpriteService.LoadRankRaritySprite),
            .. ForEach<RarityItemType>(LoadSpriteService.LoadRarityIcon),
            .. ForEach<TraitRarity>(LoadSpriteService.LoadTraitRarityIcon),
            .. ForEach<TraitSynergy>(LoadSpriteService.LoadTraitSynergyIcon),
            .. ForEach<StatType>(LoadSpriteService.LoadStatIcon),
            .. ForEach<StatType>(static stat => LoadSpriteService.LoadMasteryNodeIcon(EffectType.stat_change, stat)),
            .. ForEach<EffectType>(static type => LoadSpriteService.LoadEffectIcon(new EffectData
            {
                EffectType = type,
                EffectTargetId = type == EffectType.use_skill ? 101 : (int)StatType.attack,
            })),
            .. ForEach<MoneyType>(LoadSpriteService.LoadCurrencyIcon),
            .. ForEach<MiniGameChestType>(LoadSpriteService.LoadTowerChestIcon),
            .. ForEach<MiniGameRoomType>(static room => LoadSpriteService.LoadTowerImage("banner", room)),
            .. ForEach<GachaChestType>(LoadSpriteService.LoadGachaChestIcon),
            .. ForEach<GachaType>(LoadSpriteService.LoadGachaHolderSprite),
            .. ForEach<WorldLandClass>(LoadSpriteService.LoadWorldLandClass),
            .. ForEach<EventAngryGiantRankType>(LoadSpriteService.LoadAngryGiantRankIcon),
            .. ForEach<EventAngryGiantRankType>(LoadSpriteService.LoadAngryGiantRankIconBig),
            .. ForEach<ArtifactType>(static type => LoadSpriteService.LoadArtifactIcon(type, -1)),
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
        var pictures = Engine.Game.Current.Pictures;
        Assert.DoesNotContain(keys, key => key.Length > 0 && !pictures.Has(key));
    }

    [Fact]
    public void Every_picture_named_in_tables_exists()
    {
        using var device = new TestHost();
        var pictures = Engine.Game.Current.Pictures;
        Assert.All(Workbench.TablePictures.All(Engine.Game.Current.Content), named => Assert.True(pictures.Has(named.Key)));
    }

    private static IEnumerable<string> ForEach<T>(Func<T, string> getKey)
        where T : struct, Enum =>
        Enum.GetValues<T>().Where(static value => value.ToString() != "none").Select(getKey);
}
