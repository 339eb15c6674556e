using Effect;

namespace Zodiac;

/// <summary>The tables of the zodiac: stars, signs, levels, and the rewards for tickets.</summary>
public sealed class ZodiacConfigData : IConfigData<ZodiacConfigData>
{
    private readonly Dictionary<int, ZodiacStarCsv> stars;
    private readonly Dictionary<ZodiacType, EffectData> signEffects;

    private ZodiacConfigData(Content content)
    {
        Levels = content.ReadTable("zodiac_levels").Read(ZodiacLevelCsv.Read);
        Stars = content.ReadTable("zodiac_stars").Read(ZodiacStarCsv.Read);
        Rolls = content.ReadTable("zodiac_rolls").Read(ZodiacRollCsv.Read);
        stars = Stars.ToDictionary(static star => star.Id);
        signEffects = content.ReadTable("zodiac_signs").Read(ZodiacSignCsv.Read)
            .ToDictionary(static sign => sign.ZodiacType, static sign => sign.Effect);
    }

    public IReadOnlyList<ZodiacLevelCsv> Levels { get; }

    public IReadOnlyList<ZodiacStarCsv> Stars { get; }

    /// <summary>The possible rewards for a ticket.</summary>
    public IReadOnlyList<ZodiacRollCsv> Rolls { get; }

    public static ZodiacConfigData Load(Content content) => new(content);

    /// <summary>A level of the zodiac, or null before the first and after the last.</summary>
    public ZodiacLevelCsv? GetLevel(int level) => level > 0 && level <= Levels.Count ? Levels[level - 1] : null;

    public ZodiacStarCsv? GetStar(int starId) => stars.GetValueOrDefault(starId);

    public IEnumerable<ZodiacStarCsv> GetStars(ZodiacType sign) => Stars.Where(star => star.ZodiacType == sign);

    public IEnumerable<ZodiacStarCsv> GetStars(RarityEnum rarity) => Stars.Where(star => star.StarRarity == rarity);

    /// <summary>The bonus of a sign once all of its stars are found.</summary>
    public EffectData GetSignEffect(ZodiacType sign) => signEffects[sign];
}
