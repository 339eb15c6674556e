namespace Start;

/// <summary>The parts of the way into the game. The loading screen has a mark and a line for each.</summary>
public enum StartStage
{
    /// <summary>Until there are words for the rest.</summary>
    Opening,

    /// <summary>Who lies outside: the cloud and other services.</summary>
    Outside,

    /// <summary>The tables.</summary>
    Tables,

    /// <summary>What the player has.</summary>
    Progress,

    /// <summary>What runs from the start, and the main screen.</summary>
    Home,

    /// <summary>What begins with the first battle. Where a story is told, it comes before.</summary>
    Battle,
}
