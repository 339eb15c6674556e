namespace EventAngryGiant;

/// <summary>Whether the player may enter the league now.</summary>
public sealed class EventAngryGiantEnterModeMessage
{
    /// <summary>0 if so, otherwise the reason why not.</summary>
    public int LogicCode { get; private set; }

    public EventAngryGiantEnterModeMessage WithLogicCode(int code)
    {
        LogicCode = code;
        return this;
    }
}
