namespace PubSub;

/// <summary>In which turn listeners hear a message. Whoever names none comes last.</summary>
public static class Turn
{
    /// <summary>The schedules of events, by which the features go.</summary>
    public const int Schedules = 109;

    /// <summary>Services take what is new: another save, another day.</summary>
    public const int Data = 99;

    /// <summary>They work out what follows from it.</summary>
    public const int Derived = 98;

    /// <summary>All bonuses are summed.</summary>
    public const int Sums = 97;

    /// <summary>What hangs on money and bonuses goes on.</summary>
    public const int AfterSums = 96;
}
