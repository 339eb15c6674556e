/*
 * Builds a row with an icon, a name, a value and, after an arrow, the next value. The constructor
 * fixes the sizes and arrangement for one style, and they stay the same afterwards. Each SetData
 * overload turns its input into a picture key and texts, and all of them end in Show, which fills
 * the same nodes again, so a row can be reused for another effect or stat.
 */
using Character;
using Effect;

namespace UI;

/// <summary>Shows what an effect changes, by how much now, and by how much at the next level, if any.</summary>
public sealed class EffectRow : Row, ISampled
{
    private readonly Picture icon = new() { Anchor = Anchor.Middle };
    private readonly Label nameTxt;
    private readonly Label valueTxt;
    private readonly Label nextValueTxt;
    private readonly Picture arrow = new("ui/arrow");

    public EffectRow(EffectRowStyle style = EffectRowStyle.Bright)
    {
        var isBright = style == EffectRowStyle.Bright;
        var isNarrow = style == EffectRowStyle.Narrow;
        // Numbers have size 35 in the bright style and 29 in the others. The name takes this style
        // one step smaller, 34 or 28, except in a narrow row, which uses the secondary style
        // unchanged.
        var numberStyle = TextStyle.Strong with { Size = isBright ? 35 : 29 };
        nameTxt = new Label(isNarrow ? TextStyle.Secondary : numberStyle with { Size = isBright ? 34 : 28 })
        {
            Wraps = !isNarrow,
            MaxLines = 2,
        };
        valueTxt = new Label(numberStyle);
        nextValueTxt = new Label(numberStyle with { Color = Palette.Good });
        arrow.Width = isBright ? 38 : 32;
        icon.Size = isBright ? 60 : 54;
        Background = isBright ? "ui/row" : "ui/well";
        Height = isBright ? 94 : isNarrow ? 104 : 78;
        Padding = isBright ? (10, 4, 26, 12) : (14, 6, 20, 6);
        Gap = isBright ? 20 : 14;
        var values = new Row { Gap = 8, Children = [valueTxt, arrow, nextValueTxt] };
        // In the wide styles the name takes the spare width beside the values. In a narrow row the
        // column around both grows instead.
        nameTxt.Grow = isNarrow ? 0 : 1;
        Children =
        [
            isBright ? new Box { Size = 76, Background = "ui/well", Children = [icon] } : icon,
            .. isNarrow ? [new Column { Grow = 1, Children = [nameTxt, values] }] : new Node[] { nameTxt, values },
        ];
    }

    public static Node MakeSample()
    {
        var column = new Column { Gap = 8 };
        foreach (var type in Enum.GetValues<EffectType>())
        {
            // The target id must suit the type: a skill for the skill effects, a pet type for the
            // pet effects, otherwise a stat.
            var id = type switch
            {
                EffectType.use_skill or EffectType.skill_damage_change => 107,
                EffectType.pet_type_attack_change or EffectType.pet_type_attack_speed_change => 1,
                _ => (int)StatType.attack,
            };
            var calculation = type is EffectType.research_speed ? CalculationType.multiply_sub : CalculationType.multiply_add;
            var effect = new EffectData(type, 0.3f, calculation, EffectTarget.hero, EffectTargetId: id);
            // The remainder cycles through the three styles, so this relies on their values being
            // 0, 1 and 2.
            var style = (EffectRowStyle)((int)type % 3);
            var row = new EffectRow(style) { Anchor = Anchor.Left, Width = style == EffectRowStyle.Narrow ? 420 : 1000 };
            row.SetData(effect, effect with { EffectValue = 0.35f });
            column.Add(row);
        }

        return column;
    }

    /// <param name="effect">The effect now.</param>
    /// <param name="nextEffect">The effect at the next level, or null if there is none.</param>
    public void SetData(EffectData effect, EffectData? nextEffect = null) => Show(
        LoadSpriteService.LoadEffectIcon(effect), effect.GetDetail(), effect.GetSignedValue(), nextEffect?.GetSignedValue() ?? "");

    /// <summary>Shows an effect with its icon, but with the given text.</summary>
    public void SetData(EffectData effect, string text, string value = "") =>
        Show(LoadSpriteService.LoadEffectIcon(effect), text, value, "");

    /// <summary>Shows the value of a stat.</summary>
    public void SetData(StatType stat, string value) => Show(
        LoadSpriteService.LoadStatIcon(stat), Text(stat.ToString()), value, "");

    private void Show(string picture, string name, string value, string nextValue)
    {
        icon.Key = picture;
        nameTxt.Text = name;
        valueTxt.Text = value;
        valueTxt.Active = value.Length > 0;
        nextValueTxt.Text = nextValue;
        // Compares the finished texts, not the numbers: if both levels are written alike, or there
        // is no next value, the arrow and second value are hidden.
        arrow.Active = nextValueTxt.Active = nextValue.Length > 0 && nextValue != value;
    }
}
