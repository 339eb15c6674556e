namespace UI;

/// <summary>The buttons beside the battle, from the top down.</summary>
/// <remarks>Buttons that come and go are the last ones, so that the others never move.</remarks>
public enum SideButtonPlace
{
    // On the left: what is given, won or sold.
    roulette,
    battle_pass,
    membership,
    first_purchase,
    first_ad_bonus,
    surprise_gift,

    // On the right: what there is to do.
    daily_quest = 100,
    item_linking,
    events,
    diary,
    idle_reward,
}
