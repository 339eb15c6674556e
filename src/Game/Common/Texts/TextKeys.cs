using System.Globalization;
using BattlePass;
using Character;
using Effect;
using Enemy;
using EventAngryGiant;
using Gacha;
using GachaChest;
using Gameplay;
using Gameplay.Campaign;
using Gameplay.Dungeon;
using GiftCodeClient;
using IAP;
using Mail;
using MiniGame;
using Pet;
using Platform;
using QuestBase;
using Shop;
using Trait;
using UI.Model;
using UnlockFeature;
using WorldLand;
using Zodiac;

namespace Localize;

/// <summary>The keys of all texts that the game can ask for, one line per pattern. Features add theirs here.</summary>
/// <remarks>The tests and the Workbench's command missing-texts check that all languages have these texts.</remarks>
public static class TextKeys
{
    public static IEnumerable<string> All(Pictures pictures) =>
    [
        .. GetConstants(typeof(LocalizeConstant)).Where(static key => key is string text && IsKey(text)).Cast<string>(),
        .. GetConstants(typeof(LogicCode)).Select(static code => MakeKey(LocalizeConstant.LOGIC_CODE, code)),
        .. ForNamesOf<StatType>(),
        .. ForNamesOf<EffectType>(),
        .. ForNamesOf<RarityEnum>(),
        .. ForNamesOf<FeatureType>(LocalizeConstant.FEATURE_NAME_X),
        .. ForNamesOf<FeatureType>(LocalizeConstant.X_UNLOCK_CONTENT),
        .. ForNamesOf<EnemyType>(LocalizeConstant.ENEMY_NAME_X),
        .. ForRange(1, 10, LocalizeConstant.MAP_NAME_X),
        .. ForRange(1, 10, LocalizeConstant.PETAL_X),
        .. ForNamesOf<CampaignDifficultLevel>(),
        .. ForNamesOf<GameplayMode>().Where(static key => key.EndsWith("_dungeon", StringComparison.Ordinal)),
        .. DungeonKind.All.Select(static dungeon => dungeon.TabName),
        .. ForNumbersOf<MoneyType>("money_{0}"),
        .. ForNamesOf<MoneyType>(LocalizeConstant.PREVIEW_MONEY),
        .. ForNumbersOf<GachaChestType>("gacha_chest_{0}"),
        .. ForNamesOf<GachaChestType>(LocalizeConstant.PREVIEW_GACHA_CHEST),
        .. ForNamesOf<GachaType>(),
        .. Enum.GetValues<ResourceType>()
            .Where(static type => type >= ResourceType.world_pack_increase_idle_reward)
            .Select(static type => $"preview_{type}"),
        .. Enum.GetValues<ResourceType>()
            .Where(static type => type is >= ResourceType.world_pack_increase_idle_reward and < ResourceType.membership_daily_reward)
            .Select(static type => $"pack_line_{type}"),
        .. ForPictureIds(pictures, "icon_hero", LocalizeConstant.HERO_NAME_X),
        .. ForPictureIds(pictures, "icon_hero", LocalizeConstant.HERO_INFO_X),
        .. ForPictureIds(pictures, "icon_hero", LocalizeConstant.HERO_SKILL_NAME_X),
        .. ForPictureIds(pictures, "icon_hero", LocalizeConstant.HERO_SKILL_DES_X),
        .. ForPictureIds(pictures, "equipment_weapon", LocalizeConstant.WEAPON_NAME),
        .. ForPictureIds(pictures, "equipment_armor", LocalizeConstant.ARMOR_NAME),
        .. ForPictureIds(pictures, "icon_ring", LocalizeConstant.RING_NAME),
        .. ForPictureIds(pictures, "icon_pet", LocalizeConstant.PET_NAME),
        .. ForNamesOf<PetType>(LocalizeConstant.PET_TYPE_NAME),
        .. ForPictureIds(pictures, "icon_skill", LocalizeConstant.SKILL_NAME),
        .. ForPictureIds(pictures, "icon_skill", LocalizeConstant.SKILL_),
        .. ForPictureIds(pictures, "icon_relic", LocalizeConstant.RELIC_NAME),
        .. ForPictureIds(pictures, "icon_relic", LocalizeConstant.RELIC_SKILL),
        .. ForNamesOf<Relic.RelicType>(LocalizeConstant.RELIC_TYPE_NAME),
        .. ForPictureIds(pictures, "icon_artifact", LocalizeConstant.ARTIFACT_NAME),
        .. ForPictureIds(pictures, "icon_artifact", LocalizeConstant.ARTIFACT_SKILL),
        .. ForNamesOf<Artifact.ArtifactType>(LocalizeConstant.ARTIFACT_TYPE_NAME),
        .. ForNamesOf<Artifact.ArtifactType>(LocalizeConstant.ARTIFACT_TYPE_DES),
        .. Enum.GetValues<ItemLinking.ItemLinkingType>()
            .SelectMany(static type => ForRange(1, 7, $"collection_{type}_{{0}}_name")),
        .. ForPictureIds(pictures, "icon_booster", LocalizeConstant.BOOSTER_NAME_X),
        .. ForPictureNames(pictures, "icon_bonus", LocalizeConstant.BONUS_NAME),
        .. ForPictureNames(pictures, "icon_ring_dungeon", "ring_dungeon_mode_name_{0}"),
        .. PlayerService.DungeonService.RingConfig.PointBonuses
            .Select(static bonus => MakeKey(LocalizeConstant.RING_DUNGEON_POINT_X_BUFF_INFO, bonus.Point)),
        .. ForNamesOf<TraitSynergy>(LocalizeConstant.TRAIT_TYPE_NAME),
        .. ForNamesOf<ZodiacType>(),
        .. ForNamesOf<ZodiacEquipType>(),
        .. Singleton.Of<LoadResourceService>().LoadCsv<ZodiacConfigData>().Stars
            .Select(static star => MakeKey(LocalizeConstant.ZODIAC_STAR_NAME, star.Id)),
        .. ForNumbersOf<RarityEnum>("zodiac_star_random_{0}"),
        .. ForRange(1, 12, LocalizeConstant.LAND_ID_X),
        .. ForRange(1, 12, LocalizeConstant.LAND_ID_DES_X),
        .. ForNamesOf<ExpeditionType>(LocalizeConstant.EXPEDITION_DES_X),
        .. ForNamesOf<WorldLandClass>(),
        .. ForNamesOf<MiniGameRoomType>(LocalizeConstant.MINI_GAME_ROOM),
        .. ForNumbersOf<MiniGameChestType>("mini_game_chest_{0}"),
        .. ForRange(0, 3, LocalizeConstant.INSTRUCTION_MINE),
        .. ForRange(0, 3, LocalizeConstant.INSTRUCTION_MINI_GAME),
        .. ForRange(0, 2, LocalizeConstant.INSTRUCTION_MINI_GAME_2),
        .. ForNamesOf<QuestResetType>(),
        .. ForNamesOf<EventAngryGiantRankType>(),
        .. ForRange(1, 30, "neighbour_name_{0}"),
        .. ForRange(1, 8, "event_letter_letter_{0}"),
        .. Singleton.Of<LoadResourceService>().LoadCsv<MailConfigData>() is var mails
            ? mails.LoopMails.Concat<MailCsv>(mails.QuestMails)
                .SelectMany(static mail => new[] { mail.MailTitleKey, mail.MailDescriptionKey })
            : [],
        .. ForRange(1, ActivityStartGame.TipCount, LocalizeConstant.LOADING_TIP_X),
        .. Singleton.Of<LoadResourceService>().LoadCsv<IAPProductsData>().GetAllProducts()
            .Select(static product => IAPHelper.GetNameKey(product.GameProductId)),
        .. Singleton.Of<LoadResourceService>().LoadCsv<ShopDataConfig>().SpecialPacks
            .Where(static pack => pack.PackType != PackType.remove_ad)
            .Select(static pack => MakeKey(LocalizeConstant.ABOUT_PACK_X, pack.PackType)),
        .. Singleton.Of<LoadResourceService>().LoadCsv<BattlePassConfigData>().PremiumPacks
            .SelectMany(static pack => ForRange(0, BattlePassIAPDetailCsv.DescriptionLineCount - 1, pack.DescriptionKeyPrefix + "_{0}")),
        .. ForNumbersOf<GiftCodeLogicCode>(LocalizeConstant.GIFT_CODE_ERROR).Skip(1),
        .. ForNumbersOf<PurchaseFailureReason>(LocalizeConstant.PURCHASE_FAILED),
        .. ForRange(1, 3, "story_1_{0}"),
        .. ForRange(1, 2, "story_2_{0}"),
        .. ForRange(1, 2, "story_3_{0}"),
        .. ForRange(1, 8, LocalizeConstant.AD_NAME),
        .. ForRange(1, 8, LocalizeConstant.AD_CLAIM),
        .. ForRange(1, 8, LocalizeConstant.AD_LINE),
        .. ForRange(1, 8, LocalizeConstant.AD_END),
    ];

    /// <summary>Returns the keys whose text is missing in a language.</summary>
    public static IEnumerable<(string Language, string Key)> FindMissing(Game game)
    {
        var tables = game.Content.ReadTextTables().ToArray();
        var existingTexts = tables
            .SelectMany(static table => table.Rows, static (table, row) => (table.Languages, row))
            .SelectMany(static text => text.Languages.Where((_, i) => text.row.Texts[i].Length > 0),
                static (text, language) => (language, text.row.Key))
            .ToHashSet();
        return
            from language in tables.SelectMany(static table => table.Languages).Distinct()
            from key in All(game.Pictures).Distinct()
            where !existingTexts.Contains((language, key))
            select (language, key);
    }

    private static bool IsKey(string text) => !text.Contains('{') && text != LocalizeConstant.INFINITY_STRING_ICON;

    private static string MakeKey(string pattern, object? part) =>
        string.Format(CultureInfo.InvariantCulture, pattern, part).ToLowerInvariant();

    private static IEnumerable<object?> GetConstants(Type holder) =>
        holder.GetFields().Where(static field => field.IsLiteral).Select(static field => field.GetRawConstantValue());

    private static IEnumerable<string> ForRange(int first, int last, string pattern) =>
        Enumerable.Range(first, last - first + 1).Select(number => MakeKey(pattern, number));

    /// <summary>Fills a pattern with the names of an enum's values, except for "none".</summary>
    private static IEnumerable<string> ForNamesOf<T>(string pattern = "{0}")
        where T : struct, Enum =>
        Enum.GetNames<T>().Where(static name => !name.Equals("none", StringComparison.OrdinalIgnoreCase))
            .Select(name => MakeKey(pattern, name));

    /// <summary>Fills a pattern with the numbers of an enum's values, except for "none".</summary>
    private static IEnumerable<string> ForNumbersOf<T>(string pattern)
        where T : struct, Enum =>
        Enum.GetValues<T>().Where(static value => value.ToString() != "none")
            .Select(value => MakeKey(pattern, value.ToString("D")));

    /// <summary>Fills a pattern with the ids at the end of the names of all pictures in a folder.</summary>
    private static IEnumerable<string> ForPictureIds(Pictures pictures, string folder, string pattern) =>
        pictures.Keys.Where(key => key.StartsWith(folder + "/", StringComparison.Ordinal))
            .Select(static key => key[(key.LastIndexOfAny(['/', '_']) + 1)..])
            .Where(static id => int.TryParse(id, CultureInfo.InvariantCulture, out var number) && number > 0)
            .Select(id => MakeKey(pattern, id));

    /// <summary>Fills a pattern with the names of all pictures in a folder.</summary>
    private static IEnumerable<string> ForPictureNames(Pictures pictures, string folder, string pattern) =>
        pictures.Keys.Where(key => key.StartsWith(folder + "/", StringComparison.Ordinal))
            .Select(key => MakeKey(pattern, key[(folder.Length + 1)..]));
}
