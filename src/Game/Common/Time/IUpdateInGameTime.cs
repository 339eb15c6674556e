namespace TimeManager;

/// <summary>Hears about four times a second of the game's time how much of it has passed; nothing while it stands still.</summary>
public interface IUpdateInGameTime
{
    void UpdateInGameTime(float dt);
}
