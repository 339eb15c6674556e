namespace UnlockFeature;

/// <summary>The kinds of progress that unlock features.</summary>
public enum UnlockConditionType
{
    quest = 1,
    campaign = 2,
    mini_game_floor = 3,
    artifact = 4,
}
