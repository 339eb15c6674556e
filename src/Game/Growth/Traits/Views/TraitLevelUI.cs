using Effect;

namespace Trait;

/// <summary>The trait level, its bonuses, and the progress to the next level.</summary>
public sealed class TraitLevelUI : Row
{
    private readonly ProcessLevelDetailUI levelProgress = new() { Grow = 1 };
    private readonly Label[] valueLabels;
    private int? shownLevel;

    public TraitLevelUI()
    {
        var effects = Traits.GetEffectsOfLevel(Traits.Level);
        valueLabels = [.. effects.Select(static _ => new Label(TextStyle.Strong with { Color = Palette.Good }))];
        Height = 76;
        Padding = (24, 0);
        Gap = 28;
        Background = "ui/well";
        Children = [levelProgress, .. effects.Zip(valueLabels, MakeEffectRow)];
    }

    private static TraitService Traits => PlayerService.TraitService;

    public void ReloadData()
    {
        var (spent, needed) = Traits.GetKeysToNextLevel();
        levelProgress.SetData(Traits.Level, spent, needed, Traits.Level == Traits.Config.Levels.Count);
        if (Traits.Level == shownLevel)
        {
            return;
        }

        foreach (var (valueLabel, effect) in valueLabels.Zip(Traits.GetEffectsOfLevel(Traits.Level)))
        {
            valueLabel.Text = effect.GetSignedValue();
        }

        if (Traits.Level > shownLevel)
        {
            UIService.ShowToastNotification(Text(LocalizeConstant.TRAIT_LEVEL_X, Traits.Level));
        }

        shownLevel = Traits.Level;
    }

    private static Row MakeEffectRow(EffectData effect, Label valueLabel) => new()
    {
        Gap = 8,
        Children = [new Picture(LoadSpriteService.LoadEffectIcon(effect)) { Size = 46 }, valueLabel],
    };
}
