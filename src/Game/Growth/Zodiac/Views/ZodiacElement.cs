namespace Zodiac;

/// <summary>A sign in the sky: blue stars are found, golden ones hold something.</summary>
public sealed class ZodiacElement : BaseButtonUI
{
    public const float Wide = 700;

    // They are drawn as large as they cover the empty places.
    private const float StarShare = 106f / 600;

    // How much is seen of a sign without stars.
    private const float Asleep = 0.6f;

    private readonly IReadOnlyList<ZodiacStarCsv> stars;
    private readonly Picture[] spots;
    private readonly SignPicture picture;

    public ZodiacElement(ZodiacType sign)
    {
        ZodiacType = sign;
        stars = [.. PlayerService.ZodiacService.Config.GetStars(sign)];
        spots = [.. stars.Select(static _ => new Picture { Size = Wide * StarShare })];
        picture = new SignPicture(sign, Wide, spots);
        Add(picture);
    }

    public ZodiacType ZodiacType { get; }

    /// <summary>Shows the sign as it is now.</summary>
    public void LoadData()
    {
        foreach (var (spot, star) in spots.Zip(stars))
        {
            spot.Key = PlayerService.ZodiacService.GetPlayerStar(star.Id) switch
            {
                null => "",
                { IsHolding: true } => "icon_zodiac/spot_equipped",
                _ => "icon_zodiac/spot_owned",
            };
        }

        picture.LoadLines();
        picture.Alpha = PlayerService.ZodiacService.GetStarsFound(ZodiacType) > 0 ? 1 : Asleep;
    }
}
