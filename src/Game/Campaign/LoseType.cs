namespace Gameplay.Mode.Campaign.Message;

/// <summary>What the hero lost to: a wave, which leads back to the previous stage, or a boss, which doesn't.</summary>
public enum LoseType
{
    Normal = 0,
    Boss = 1,
}
