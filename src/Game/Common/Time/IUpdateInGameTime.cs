namespace TimeManager;

/// <summary>Called about four times per second of game time with the time that has passed; not in a pause.</summary>
public interface IUpdateInGameTime
{
    void UpdateInGameTime(float dt);
}
