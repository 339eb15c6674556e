using Ring;

namespace UI;

/// <summary>The ring of the current run, with its rarity and level.</summary>
public sealed class RingCreatingUI : Row
{
    private readonly RingItemElement ring;
    private readonly Label rarityTxt = new(TextStyle.Title with { Size = 40 });
    private readonly Label levelTxt = new(TextStyle.Title with { Size = 40 });

    /// <param name="size">The size of the ring's card.</param>
    public RingCreatingUI(float size)
    {
        ring = new RingItemElement(size) { Touchable = false };
        Grow = 1;
        Gap = 26;
        Children =
        [
            ring,
            new Column
            {
                Grow = 1,
                Children =
                [
                    new Label(Text(LocalizeConstant.RING_CREATING), TextStyle.Secondary),
                    new Row { Gap = 18, Children = [rarityTxt, levelTxt] },
                ],
            },
        ];
    }

    public void InitData(PlayerRing playerRing)
    {
        ring.SetPicture(LoadSpriteService.LoadRingIcon((int)RingConstant.EQUIP_NONE), playerRing.Rarity);
        rarityTxt.Text = Text($"{playerRing.Rarity}");
        rarityTxt.Color = RarityService.GetTextColor(playerRing.Rarity);
        levelTxt.Text = Text(LocalizeConstant.LV_X, $"+{playerRing.Level}");
    }
}
