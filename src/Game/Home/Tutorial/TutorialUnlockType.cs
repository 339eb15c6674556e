namespace Tutorial;

/// <summary>The kinds of conditions for a tutorial to begin.</summary>
public enum TutorialUnlockType
{
    main_quest_claimable = 1,
    feature_unlocked = 2,
    enough_money = 3,
    main_quest_claimed = 4,
    fight_boss = 5,
}
