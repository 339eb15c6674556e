namespace UI;

/// <summary>The positions of the buttons beside the battle, from the top down.</summary>
/// <remarks>Buttons that are only visible at times are the last ones, so that they don't move the others.</remarks>
public enum SideButtonPlace
{
    // On the left: gifts, prizes and offers.
    roulette,
    battle_pass,
    membership,
    first_purchase,
    first_ad_bonus,
    surprise_gift,

    // On the right: tasks and events.
    daily_quest = 100,
    item_linking,
    events,
    diary,
    idle_reward,
}
