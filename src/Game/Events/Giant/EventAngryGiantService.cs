namespace EventAngryGiant;

/// <summary>The league against the angry giant.</summary>
public sealed class EventAngryGiantService
{
    /// <summary>Asks whether the player may enter. There is no season yet.</summary>
    public EventAngryGiantEnterModeMessage OnEnterEventCalculate() =>
        new EventAngryGiantEnterModeMessage().WithLogicCode(LogicCode.EVENT_NOT_ACTIVE);
}
