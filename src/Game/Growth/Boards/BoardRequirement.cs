namespace Boards;

/// <summary>A condition for a node: another node of its board must have reached this level.</summary>
public readonly record struct BoardRequirement(int Id, int Level);
