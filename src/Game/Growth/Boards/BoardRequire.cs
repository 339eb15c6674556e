namespace Boards;

/// <summary>What opens a node: another one of its board, at this level.</summary>
public readonly record struct BoardRequire(int Id, int Level);
