using Effect;

namespace Trait;

/// <summary>The row of a slot: the trait's rarity, bonus, synergy and lock. A click locks or unlocks it.</summary>
public sealed class TraitRowUI : BaseButtonUI
{
    private const float IconSize = 92;
    private const float MaxIconSize = 140;

    private readonly int slot;
    private readonly Picture rarityIcon = new() { Size = IconSize };
    private readonly Picture icon = new() { Size = 70 };
    private readonly Label nameTxt = new(TextStyle.Heading) { MaxLines = 2, Wraps = true };
    private readonly Label valueTxt = new(TextStyle.Heading with { Size = 40, Color = Palette.Good });
    private readonly Picture synergyIcon = new() { Size = IconSize };
    private readonly Picture lockIcon = new("icon_menu/lock") { Size = 66, Anchor = Anchor.Middle };
    private readonly Box lockHolder;
    private PlayerTrait? shownTrait;

    /// <param name="slot">The number of the trait slot, from 1.</param>
    /// <param name="onLock">Called with the number of the slot when the row is clicked.</param>
    public TraitRowUI(int slot, Action<int> onLock)
    {
        this.slot = slot;
        Height = 116;
        Grow = 1;
        Padding = (20, 8, 24, 16);
        Gap = 22;
        Clicked = () => onLock(slot);
        lockHolder = new Box { Width = 136, Height = 108, Background = "ui/well", Children = [lockIcon] };
        Children = [rarityIcon, icon, new Column { Grow = 1, Children = [nameTxt, valueTxt] }, synergyIcon, lockHolder];
    }

    /// <summary>The lock, for the tutorial hand to point at.</summary>
    public Node LockTransform => lockHolder;

    /// <summary>Shows the present trait. The icon of its rarity hops if the trait is new.</summary>
    public void ReloadData()
    {
        var service = PlayerService.TraitService;
        var trait = service.GetTraitInSlot(slot);
        Active = trait is not null;
        if (trait is null)
        {
            return;
        }

        Background = trait.TraitLocked ? "ui/row_highlight" : "ui/row";
        lockIcon.Alpha = trait.TraitLocked ? 1 : 0.3f;
        if (trait == shownTrait)
        {
            return;
        }

        var effect = service.GetTraitEffectData(slot);
        rarityIcon.Key = LoadSpriteService.LoadTraitRarityIcon(trait.TraitRarity);
        synergyIcon.Key = LoadSpriteService.LoadTraitSynergyIcon(trait.TraitSynergy);
        icon.Key = effect is { } found ? LoadSpriteService.LoadEffectIcon(found) : "";
        nameTxt.Text = effect?.GetDetail() ?? "";
        valueTxt.Text = effect?.GetSignedValue() ?? "";
        if (shownTrait is not null)
        {
            rarityIcon.Animate().ScaleTo(1.2f, 0.06f, Ease.Out).ScaleTo(1, 0.08f);
        }

        shownTrait = trait;
    }

    // Rows grow with the height of the sheet, and their pictures with them.
    protected override void ArrangeContent()
    {
        rarityIcon.Size = synergyIcon.Size = Math.Clamp(ContentArea.Height * 0.6f, IconSize, MaxIconSize);
        base.ArrangeContent();
    }
}
