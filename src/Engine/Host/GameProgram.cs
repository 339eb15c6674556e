namespace Engine;

/// <summary>Starts the actual game in an engine that a host has just set up. It is the same for all hosts.</summary>
public delegate void GameProgram(Game game);
