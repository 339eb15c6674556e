namespace Player;

/// <summary>Where the player gets a hero.</summary>
public enum HeroUnlockConditionType
{
    /// <summary>From the start.</summary>
    none = 0,
    seven_day_login = 1,
    gem = 2,
    shop_bundle = 3,
    battle_pass = 4,
    first_purchase = 5,
    mine_market = 6,

    /// <summary>From the shop of the Angry Giant event.</summary>
    guardian_domain = 7,
    coming_soon = 8,
    first_ad_bonus = 9,
}
