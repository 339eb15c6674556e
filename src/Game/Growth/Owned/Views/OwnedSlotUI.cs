using UnlockFeature;

namespace Owned;

/// <summary>A slot for a skill or pet. If it is unlocked, arrows point at it while the player chooses one.</summary>
public sealed class OwnedSlotUI : ItemCard
{
    private const float BobDistance = 10;
    private const float BobTime = 0.25f;

    private readonly SlottedItems items;
    private readonly Picture[] arrows;

    /// <param name="slot">The number of the skill or pet slot, from 1.</param>
    /// <param name="size">Its width and height.</param>
    /// <param name="arrowSides">The sides from which arrows point at it.</param>
    public OwnedSlotUI(SlottedItems items, int slot, float size, params ReadOnlySpan<Anchor> arrowSides)
        : base(size)
    {
        this.items = items;
        Slot = slot;
        arrows = new Picture[arrowSides.Length];
        for (var i = 0; i < arrows.Length; i++)
        {
            arrows[i] = Add(MakeArrow(arrowSides[i]));
        }

        LoadData();
    }

    public int Slot { get; }

    /// <summary>Shows what is in the slot now.</summary>
    public void LoadData()
    {
        var id = items.GetIdInSlot(Slot);
        var isUnlocked = items.IsSlotUnlocked(Slot);
        SetPicture(
            id != OwnedConstant.NONE ? LoadSpriteService.LoadIcon(items.ResourceType, id)
                : isUnlocked ? "icon_menu/plus"
                : "icon_menu/lock",
            items.GetRarity(id));
        Face.Alpha = id != OwnedConstant.NONE ? 1 : isUnlocked ? 0.8f : 0.5f;
    }

    /// <summary>Shows whether the slot can be chosen.</summary>
    public void SetSelecting(bool isSelecting)
    {
        var canBeChosen = isSelecting && items.IsSlotUnlocked(Slot);
        IsChosen = canBeChosen;
        foreach (var arrow in arrows)
        {
            arrow.Active = canBeChosen;
            if (canBeChosen)
            {
                arrow.Position = Vector2.Zero;
                arrow.Animate().MoveTo(new Vector2(arrow.Mirrored ? -BobDistance : BobDistance, 0), BobTime).Loop(toAndFro: true);
            }
        }
    }

    /// <summary>Tells the player how to unlock a slot, if it is locked.</summary>
    public static void ShowUnlockCondition(SlottedItems items, int slot)
    {
        var feature = Singleton.Of<UnlockFeatureService>().GetUnlockFeatureData(items.FirstSlotFeature + slot - 1);
        if (!feature.IsUnlocked)
        {
            UIService.ShowToastNotification(feature.UnlockLocalizedMessage);
        }
    }

    private static Picture MakeArrow(Anchor side) => new("ui/arrow")
    {
        Size = 70,
        Floats = true,
        Active = false,
        Anchor = side,
        Offset = new Vector2(side == Anchor.Left ? -52 : 52, 0),
        Mirrored = side != Anchor.Left,
    };
}
