namespace Gameplay.Mode.Campaign.Message;

/// <summary>To whom the hero lost: to a wave, which costs the stage, or to a boss, which does not.</summary>
public enum LoseType
{
    Normal = 0,
    Boss = 1,
}
