using Effect;
namespace Trait;

/// <summary>The trait in one slot: its grade, what it gives, its people and its lock. A tap locks it or lets it go.</summary>
public sealed class TraitRowUI : BaseButtonUI
{
    private const float IconSize = 92;
    private const float LargestIcon = 140;

    private readonly int slot;
    private readonly Picture rarity = new() { Size = IconSize };
    private readonly Picture icon = new() { Size = 70 };
    private readonly Label nameTxt = new(TextStyle.Heading) { MaxLines = 2, Wraps = true };
    private readonly Label valueTxt = new(TextStyle.Heading with { Size = 40, Color = Palette.Gain });
    private readonly Picture people = new() { Size = IconSize };
    private readonly Picture lockIcon = new("icon_menu/lock") { Size = 66, Anchor = Anchor.Middle };
    private readonly Box lockHolder;
    private PlayerTrait? shown;

    /// <param name="slot">The slot, counted from 1.</param>
    /// <param name="onLock">Called with it on a tap.</param>
    public TraitRowUI(int slot, Action<int> onLock)
    {
        this.slot = slot;
        Height = 116;
        Grow = 1;
        Padding = (20, 8, 24, 16);
        Gap = 22;
        Clicked = () => onLock(slot);
        lockHolder = new Box { Width = 136, Height = 108, Background = "ui/well", Children = [lockIcon] };
        Children = [rarity, icon, new Column { Grow = 1, Children = [nameTxt, valueTxt] }, people, lockHolder];
    }

    /// <summary>What a hand points at that teaches to lock.</summary>
    public Node LockTransform => lockHolder;

    /// <summary>Shows the trait as it is now; a new one hops in.</summary>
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
        if (trait == shown)
        {
            return;
        }

        var effect = service.GetTraitEffectData(slot);
        rarity.Key = LoadSpriteService.LoadTraitRarityIcon(trait.TraitRarity);
        people.Key = LoadSpriteService.LoadTraitSynergyIcon(trait.TraitSynergy);
        icon.Key = effect is { } found ? LoadSpriteService.LoadEffectIcon(found) : "";
        nameTxt.Text = effect?.GetDetail() ?? "";
        valueTxt.Text = effect?.GetChange() ?? "";
        if (shown is not null)
        {
            rarity.Animate().ScaleTo(1.2f, 0.06f, Ease.Out).ScaleTo(1, 0.08f);
        }

        shown = trait;
    }

    // Rows are higher in a tall window, and their pictures grow along.
    protected override void ArrangeContent()
    {
        rarity.Size = people.Size = Math.Clamp(Inside.Height * 0.6f, IconSize, LargestIcon);
        base.ArrangeContent();
    }
}
