namespace UI;

/// <summary>A summoned thing under a cover, until its turn has come to be shown.</summary>
public sealed class GachaRewardUI : Box
{
    private const float MinScale = 0.1f;
    private const float RevealTime = 0.15f;
    private const float LightTime = 1;

    private readonly ModuleUiItemReward reward;
    private readonly Picture cover = new("summon_tile_back") { Fit = PictureFit.Stretch };
    private readonly Picture lightEffect = new("ui/glow") { Floats = true, Anchor = Anchor.Middle };

    private readonly Box newFind = new()
    {
        Floats = true,
        Anchor = Anchor.At(0.5f, 0),
        Padding = (16, 0),
        Corner = 18,
        Fill = Palette.Alert,
        Children = [new Label(LocalizeService.GetLocalizedString(LocalizeConstant.NEW_FIND), TextStyle.Strong with { Size = 26 })],
    };

    private Tween reveal;

    public GachaRewardUI(float size = 160)
    {
        Size = size;
        lightEffect.Size = size * 1.9f;
        reward = new ModuleUiItemReward(size);
        Children = [lightEffect, reward, cover, newFind];
        Setup(false);
    }

    /// <summary>Puts a thing under the cover, with a sign if the player never had it before.</summary>
    public void InitData(ResourceItem item, bool isNew = false)
    {
        reveal.Stop();
        newFind.Active = isNew;
        Scale = new Vector2(MinScale);
        Uncover(1);
        lightEffect.Alpha = 1;
        var rarity = RarityService.GetRarity(item.ResourceType, item.ResourceId);
        lightEffect.Tint = new Tint(RarityService.GetColor(rarity));
        reward.InitData(item);
        reward.Amount.Active = false;
    }

    /// <summary>Lets it pop up, takes the cover away, and then the light.</summary>
    public void PlayAnim()
    {
        Setup(true);
        reveal = Animate()
            .ScaleTo(1, RevealTime, Ease.In)
            .Run(1, 0, RevealTime, Uncover, Ease.In)
            .Run(1, 0, LightTime, alpha => lightEffect.Alpha = alpha);
    }

    /// <summary>Shows or hides it; its place stays free.</summary>
    public void Setup(bool isShown) => Visible = isShown;

    private void Uncover(float covered)
    {
        cover.Alpha = covered;
        newFind.Alpha = 1 - covered;
    }
}
