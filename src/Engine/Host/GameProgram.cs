namespace Engine;

/// <summary>Builds the content of a game that a host has just made, whatever host that is.</summary>
public delegate void GameProgram(Game game);
