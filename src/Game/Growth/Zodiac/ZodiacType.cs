namespace Zodiac;

/// <summary>The signs of the zodiac. A value's name is also its text key.</summary>
public enum ZodiacType
{
    aries = 0,
    taurus = 1,
    gemini = 2,
    cancer = 3,
    leo = 4,
    virgo = 5,
    libra = 6,
    scorpio = 7,
    sagittarius = 8,
    capricorn = 9,
    aquarius = 10,
    pisces = 11,
}
