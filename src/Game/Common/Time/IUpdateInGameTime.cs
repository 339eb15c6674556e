namespace TimeManager;

/// <summary>
/// For objects that <see cref="TimeUpdateService"/> calls about four times per second of game time, but not in a pause.
/// </summary>
public interface IUpdateInGameTime
{
    void UpdateInGameTime(float dt);
}
