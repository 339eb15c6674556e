using Engine;

namespace TimeManager;

/// <summary>The only clock of the game's rules. Days are days in UTC.</summary>
public static class TimeService
{
    public static DateTime CurrentTime => Game.Current.Options.Now();
}
