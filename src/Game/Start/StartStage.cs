namespace Start;

/// <summary>The stages of the start. The loading screen shows those from ExternalServices to Home.</summary>
public enum StartStage
{
    /// <summary>Loads the texts, and opens the activities for toasts and clicks.</summary>
    Opening,

    /// <summary>Connects to the cloud and other external services.</summary>
    ExternalServices,

    /// <summary>Loads the tables.</summary>
    Tables,

    /// <summary>Loads the player's progress.</summary>
    Progress,

    /// <summary>Starts the services, and opens the main screen.</summary>
    Home,

    /// <summary>Starts the first battle. New players see the story before this stage.</summary>
    Battle,
}
