namespace TimeManager;

/// <summary>
/// For objects that <see cref="TimeUpdateService"/> calls every second of real time, whatever the speed of the game.
/// </summary>
public interface IUpdateRealTime
{
    void UpdateRealTime(float dt);
}
