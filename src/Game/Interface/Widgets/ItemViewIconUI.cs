using Trait;

namespace UI;

/// <summary>The icon of a trait synergy, and how many of its traits the player has. Without any it is dim.</summary>
public class ItemViewIconUI : Row, ISampled
{
    private const float DisableAlpha = 0.45f;

    private static readonly TextStyle DisabledStyle = TextStyle.Strong with { Color = Palette.Secondary };

    private readonly NumberLabel quantity = new(DisabledStyle);

    public ItemViewIconUI(TraitSynergy traitSynergy)
    {
        Gap = 8;
        Children = [new Picture(LoadSpriteService.LoadTraitSynergyIcon(traitSynergy)) { Size = 62 }, quantity];
        SetData(0);
    }

    public static Node MakeSample()
    {
        var row = new Row { Gap = 30 };
        foreach (var synergy in Enum.GetValues<TraitSynergy>())
        {
            row.Add(new ItemViewIconUI(synergy)).SetData((int)synergy % 3);
        }

        return row;
    }

    public void SetData(int number)
    {
        quantity.Set(number);
        quantity.Style = number > 0 ? TextStyle.Strong : DisabledStyle;
        Alpha = number > 0 ? 1 : DisableAlpha;
    }
}
