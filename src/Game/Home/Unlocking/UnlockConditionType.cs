namespace UnlockFeature;

/// <summary>What opens a feature.</summary>
public enum UnlockConditionType
{
    quest = 1,
    campaign = 2,
    mini_game_floor = 3,
    artifact = 4,
}
