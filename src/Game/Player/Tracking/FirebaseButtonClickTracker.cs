/*
 * Sends button presses to analytics, nearly all of them through LogButtonClick, which makes one
 * button_click event out of a category and a name. Many methods fix both texts, so their callers
 * cannot mismatch them; the others build the name from an id, a given name or a gacha type. No
 * state is kept here. FirebaseEvent.Log does its work before it returns: it sends nothing while
 * cheats are on, sets the user's properties ahead of the event, and logs exceptions instead of
 * passing them on, so a failed report does not interrupt what the button does.
 */
using System.Globalization;

namespace Tracking;

/// <summary>Reports which buttons players press.</summary>
public static class FirebaseButtonClickTracker
{
    /// <param name="category">One of <see cref="FirebaseButtonCategory"/>.</param>
    /// <param name="name">One of <see cref="FirebaseButtonName"/>, or what the button is about.</param>
    public static void LogButtonClick(string category, string name) =>
        FirebaseEvent.Log(FirebaseEventName.BUTTON_CLICK, () =>
            [new(FirebaseParam.BUTTON_CATEGORY, category), new(FirebaseParam.BUTTON_NAME, name)]);

    /// <summary>
    /// Boosters 1 and 2 have events of their own instead of a button_click, so a report that
    /// filters by category does not contain these presses. They carry no parameters.
    /// </summary>
    public static void LogEventClickBooster1() => FirebaseEvent.Log(FirebaseEventName.CLICK_BOOSTER_1);

    public static void LogEventClickBooster2() => FirebaseEvent.Log(FirebaseEventName.CLICK_BOOSTER_2);

    /// <summary>
    /// The name is sent unchecked, so pass a constant of FirebaseButtonName; any other text turns
    /// up in reports as one more button.
    /// </summary>
    public static void LogMainBtn(string buttonName) => LogButtonClick(FirebaseButtonCategory.MAIN_MENU, buttonName);

    public static void LogMainMenuFirstPurchase() =>
        LogButtonClick(FirebaseButtonCategory.MAIN_MENU, FirebaseButtonName.FIRST_PURCHASE);

    public static void LogMainMenuHero() => LogButtonClick(FirebaseButtonCategory.MAIN_MENU, FirebaseButtonName.HERO);

    public static void LogMainMenuSkillGallery() =>
        LogButtonClick(FirebaseButtonCategory.MAIN_MENU, FirebaseButtonName.SKILL_GALERY);

    public static void LogMainMenuPet() => LogButtonClick(FirebaseButtonCategory.MAIN_MENU, FirebaseButtonName.PETS);

    public static void LogMainMenuDungeon() =>
        LogButtonClick(FirebaseButtonCategory.MAIN_MENU, FirebaseButtonName.DUNGEON);

    public static void LogMainMenuShop() => LogButtonClick(FirebaseButtonCategory.MAIN_MENU, FirebaseButtonName.SHOP);

    public static void LogMainMenuTower() => LogButtonClick(FirebaseButtonCategory.MAIN_MENU, FirebaseButtonName.TOWER);

    public static void LogMainMenuBooster() =>
        LogButtonClick(FirebaseButtonCategory.MAIN_MENU, FirebaseButtonName.BOOSTER);

    public static void LogMainMenuIdleReward() =>
        LogButtonClick(FirebaseButtonCategory.MAIN_MENU, FirebaseButtonName.IDLE_REWARD);

    public static void LogMainMenuRoulette() =>
        LogButtonClick(FirebaseButtonCategory.MAIN_MENU, FirebaseButtonName.ROULETTE);

    public static void LogMainMenuBattlePass() =>
        LogButtonClick(FirebaseButtonCategory.MAIN_MENU, FirebaseButtonName.BATTLE_PASS);

    public static void LogMainMenuDailyQuest() =>
        LogButtonClick(FirebaseButtonCategory.MAIN_MENU, FirebaseButtonName.DAILY_QUEST);

    public static void LogMainMenuDiary() => LogButtonClick(FirebaseButtonCategory.MAIN_MENU, FirebaseButtonName.DIARY);

    public static void LogMainMenuEvents() =>
        LogButtonClick(FirebaseButtonCategory.MAIN_MENU, FirebaseButtonName.EVENTS);

    public static void LogMainMenuMembership() =>
        LogButtonClick(FirebaseButtonCategory.MAIN_MENU, FirebaseButtonName.MEMBERSHIP);

    public static void LogMainMenuItemLinking() =>
        LogButtonClick(FirebaseButtonCategory.MAIN_MENU, FirebaseButtonName.ITEM_LINKING);

    public static void LogMainMenuSetting() =>
        LogButtonClick(FirebaseButtonCategory.MAIN_MENU, FirebaseButtonName.SETTING);

    public static void LogMainMenuUnlock() =>
        LogButtonClick(FirebaseButtonCategory.MAIN_MENU, FirebaseButtonName.UNLOCK);

    public static void LogHeroInfo() => LogButtonClick(FirebaseButtonCategory.HERO, FirebaseButtonName.HERO_INFOR);

    public static void LogHeroCharacter() => LogButtonClick(FirebaseButtonCategory.HERO, FirebaseButtonName.CHARACTER);

    public static void LogHeroMastery() => LogButtonClick(FirebaseButtonCategory.HERO, FirebaseButtonName.MASTERY);

    public static void LogHeroRelic() => LogButtonClick(FirebaseButtonCategory.HERO, FirebaseButtonName.RELIC);

    public static void LogHeroTrait() => LogButtonClick(FirebaseButtonCategory.HERO, FirebaseButtonName.TRAIT);

    public static void LogShopGacha() => LogButtonClick(FirebaseButtonCategory.SHOP, FirebaseButtonName.GACHA);

    public static void LogShopBundle() => LogButtonClick(FirebaseButtonCategory.SHOP, FirebaseButtonName.BUNDLE_SHOP);

    public static void LogShopLimited() => LogButtonClick(FirebaseButtonCategory.SHOP, FirebaseButtonName.LIMITED_SHOP);

    public static void LogShopSpecial() => LogButtonClick(FirebaseButtonCategory.SHOP, FirebaseButtonName.SPECIAL_SHOP);

    /// <summary>
    /// Category and name are both tower here, while LogMainMenuTower sends main_menu and tower, so
    /// only the category tells the two buttons apart.
    /// </summary>
    public static void LogTowerTower() => LogButtonClick(FirebaseButtonCategory.TOWER, FirebaseButtonName.TOWER);

    public static void LogTowerAlchemy() => LogButtonClick(FirebaseButtonCategory.TOWER, FirebaseButtonName.ALCHEMY);

    public static void LogTowerMine() => LogButtonClick(FirebaseButtonCategory.TOWER, FirebaseButtonName.MINE);

    public static void LogTowerWorldLand() => LogButtonClick(FirebaseButtonCategory.TOWER, FirebaseButtonName.LAND);

    public static void LogTowerZodiac() => LogButtonClick(FirebaseButtonCategory.TOWER, FirebaseButtonName.ZODIAC);

    /// <summary>
    /// The id takes the place of a button name: hero 12 is sent as category hero and name 12, in
    /// the same category as fixed names such as relic.
    /// </summary>
    public static void LogClickHero(int heroId) => LogButtonClick(FirebaseButtonCategory.HERO, ToText(heroId));

    /// <summary>
    /// The name holds the stage and not a button: stage 7 gives battle and 7. LogAutoSkill sends
    /// the same kind of name, so the two differ only in their category.
    /// </summary>
    public static void LogBattle(int campaignStageId) =>
        LogButtonClick(FirebaseButtonCategory.BATTLE, ToText(campaignStageId));

    public static void LogAutoSkill(int campaignStageId) =>
        LogButtonClick(FirebaseButtonCategory.AUTO_SKILL, ToText(campaignStageId));

    public static void LogEventButton(string firebaseButtonName) =>
        LogButtonClick(FirebaseButtonCategory.EVENTS, firebaseButtonName);

    public static void LogGachaNormal(string gachaType) => LogGacha(FirebaseButtonName.GACHA_NORMAL, gachaType);

    public static void LogGachaPremium(string gachaType) => LogGacha(FirebaseButtonName.GACHA_PREMIUM, gachaType);

    public static void LogGachaAuto(string gachaType) => LogGacha(FirebaseButtonName.GACHA_AUTO, gachaType);

    public static void LogGachaClose(string gachaType) => LogGacha(FirebaseButtonName.CLOSE, gachaType);

    /// <summary>
    /// Joins both parts with an underscore because the event has a single name parameter:
    /// GACHA_NORMAL with the type weapon gives gacha_11_weapon, and CLOSE gives close_weapon. A
    /// null type leaves the name ending in the underscore. Reports see each pair as a separate
    /// button, so they must add up the types to get a total for one button.
    /// </summary>
    private static void LogGacha(string buttonName, string gachaType) =>
        LogButtonClick(FirebaseButtonCategory.CRATE, $"{buttonName}_{gachaType}");

    /// <summary>
    /// The invariant culture keeps ids identical on all devices; the player's culture could
    /// otherwise change the minus sign of a negative number.
    /// </summary>
    private static string ToText(int number) => number.ToString(CultureInfo.InvariantCulture);
}
