namespace Zodiac;

/// <summary>A sign in the main modal. Stars that are found are blue, and those that hold an item are golden.</summary>
public sealed class ZodiacElement : BaseButtonUI
{
    public const float SignSize = 700;

    // The size of a star relative to that of the sign, so that it covers the empty place in the drawing.
    private const float StarToSignRatio = 106f / 600;

    // The opacity of a sign of which no star is found.
    private const float UndiscoveredAlpha = 0.6f;

    private readonly IReadOnlyList<ZodiacStarCsv> stars;
    private readonly Picture[] starPictures;
    private readonly SignPicture picture;

    public ZodiacElement(ZodiacType sign)
    {
        ZodiacType = sign;
        stars = [.. PlayerService.ZodiacService.Config.GetStars(sign)];
        starPictures = [.. stars.Select(static _ => new Picture { Size = SignSize * StarToSignRatio })];
        picture = new SignPicture(sign, SignSize, starPictures);
        Add(picture);
    }

    public ZodiacType ZodiacType { get; }

    /// <summary>Updates the stars and lines of the sign.</summary>
    public void LoadData()
    {
        foreach (var (starPicture, star) in starPictures.Zip(stars))
        {
            starPicture.Key = PlayerService.ZodiacService.GetPlayerStar(star.Id) switch
            {
                null => "",
                { HasItem: true } => "icon_zodiac/spot_equipped",
                _ => "icon_zodiac/spot_owned",
            };
        }

        picture.LoadLines();
        picture.Alpha = PlayerService.ZodiacService.GetStarsFound(ZodiacType) > 0 ? 1 : UndiscoveredAlpha;
    }
}
