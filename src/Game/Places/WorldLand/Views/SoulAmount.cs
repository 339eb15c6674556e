using System.Globalization;

namespace WorldLand;

/// <summary>An amount of soul, with a title and a picture.</summary>
public sealed class SoulAmount : Column
{
    private static readonly BigNumber MinWithoutDecimals = new(UnitType.normal, 100);

    private readonly NumberLabel valueTxt = new(TextStyle.Title with { Size = 38 });

    public SoulAmount(string title, string picture)
    {
        Grow = 1;
        Background = "ui/well";
        Padding = (18, 12, 18, 14);
        Gap = 6;
        Children =
        [
            new Label(title, TextStyle.Secondary),
            new Row { Gap = 10, Children = [new Picture(picture) { Size = 48 }, valueTxt] },
        ];
    }

    public void Set(in BigNumber soul) => Set(valueTxt, soul);

    /// <summary>Writes an amount of soul. Small amounts get one decimal, as heroes may differ by less than 1.</summary>
    public static void Set(NumberLabel label, in BigNumber soul)
    {
        if (soul >= MinWithoutDecimals)
        {
            label.Set(soul);
        }
        else
        {
            label.Set(soul.GetValueInDouble().ToString("0.#", CultureInfo.CurrentCulture));
        }
    }
}
