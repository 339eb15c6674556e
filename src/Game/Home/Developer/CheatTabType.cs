namespace Cheat;

/// <summary>The rows of the developers' panel, in this order.</summary>
public enum CheatTabType
{
    money,
    hero,
    save,
    stat,
    campaign,
    weapon,
    armor,
    pet,
    skill,
    mastery,
    mode,
    summon,
    chest,
    quest,
    seven_day_login,
    battle_pass,
    angry_giant,
    angry_giant_trophies,
    mine,
    tower,
    world_land,
    zodiac,
    alchemy,
    clock,
    store,
    gift_code,
    ads,
}
