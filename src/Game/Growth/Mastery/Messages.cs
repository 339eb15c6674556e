namespace Mastery.Message;

/// <summary>A node of the mastery board is selected. Published by the node that was tapped.</summary>
public readonly record struct MasteryBuffSelected(int Id);

/// <summary>A node of the ascension board is selected. Published by the node that was tapped.</summary>
public readonly record struct AscensionBuffSelected(int Id);
