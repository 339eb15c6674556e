namespace Engine;

/// <summary>Everything that decides how a sprite looks. The cache on the disk uses it as a key.</summary>
/// <param name="Key">The key of the drawing.</param>
/// <param name="FileHash">A hash of the drawing's file, which tells its versions apart.</param>
/// <param name="Elements">The indices of its elements in <see cref="Drawing.Elements"/>, or null for all.</param>
/// <param name="Ramps">The colour ramps to swap.</param>
/// <param name="IsTile">Whether the sprite joins others side by side, and so needs sharp edges.</param>
/// <param name="IsMirrored">Whether the sprite is lit from the right, because it will be drawn mirrored.</param>
internal sealed record SpriteSource(string Key, string FileHash, int[]? Elements, string Ramps, bool IsTile,
    bool IsMirrored = false);
