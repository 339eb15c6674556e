namespace Gameplay.Mode.Campaign.Message;

/// <summary>The type of a defeat: by a wave, which leads back to the previous stage, or by a boss, which doesn't.</summary>
public enum LoseType
{
    Normal = 0,
    Boss = 1,
}
