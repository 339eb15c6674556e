namespace Treasures;

/// <summary>Describes what a treasure does while it is owned, and while it is equipped.</summary>
public sealed class TreasureInfo : Column
{
    private static readonly TextStyle TitleStyle = TextStyle.Strong with { Size = 30, Color = Palette.Gold };

    private readonly TreasureItems items;
    private readonly Column bonuses = new() { Gap = 8 };
    private readonly List<EffectRow> rows = [];
    private readonly TreasureSkillText skillTxt;

    public TreasureInfo(TreasureItems items)
    {
        this.items = items;
        skillTxt = new TreasureSkillText(items, TextStyle.Body with { Size = 31 })
        {
            Background = "ui/well",
            Padding = (26, 18, 26, 20),
            MinHeight = 128,
            Align = Anchor.Left,
        };
        Gap = 10;
        Children = [MakeTitle(LocalizeConstant.OWNED_EFFECT), bonuses, MakeTitle(LocalizeConstant.WHEN_EQUIPPED), skillTxt];
    }

    /// <summary>Shows a treasure as it is now.</summary>
    /// <param name="showsNextLevel">Whether the bonuses of the next level are shown, too, if there is one.</param>
    public void SetData(int id, bool showsNextLevel)
    {
        var level = items.GetLevel(id);
        var effects = items.GetOwnedEffects(id, level);
        var nextEffects = items.GetOwnedEffects(id, showsNextLevel && level < TreasureConstant.LEVEL_MAX ? level + 1 : level);
        while (rows.Count < effects.Count)
        {
            rows.Add(bonuses.Add(new EffectRow(EffectRowStyle.Dark)));
        }

        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].Active = i < effects.Count;
            if (i < effects.Count)
            {
                rows[i].SetData(effects[i], nextEffects[i]);
            }
        }

        skillTxt.SetData(id);
    }

    private static Label MakeTitle(string key) => new(Text(key), TitleStyle) { Margin = (4, 0) };
}
