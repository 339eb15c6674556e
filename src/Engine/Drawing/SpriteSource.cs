namespace Engine;

/// <summary>What a sprite is baked from.</summary>
/// <param name="Key">The key of the drawing.</param>
/// <param name="Stamp">A hash of the drawing's file, which tells its versions apart.</param>
/// <param name="Elements">The indices of the chosen elements in <see cref="Drawing.Elements"/>; null for all.</param>
/// <param name="Ramps">Colour ramps to swap.</param>
/// <param name="Joins">Whether it ends where its box ends, to join its neighbours without a seam.</param>
/// <param name="IsMirrored">Whether it is lit for being shown mirrored.</param>
internal sealed record SpriteSource(string Key, string Stamp, int[]? Elements, string Ramps, bool Joins,
    bool IsMirrored = false);
