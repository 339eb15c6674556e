namespace UI;

/// <summary>An item from the gacha, under a cover until it is revealed. Rare items have a light around them.</summary>
public sealed class GachaRewardUI : Box
{
    private const float MinScale = 0.1f;
    private const float BestItemScale = 1.22f;
    private const float RevealTime = 0.15f;
    private const float BestItemGrowTime = 0.3f;
    private const float LightFadeTime = 1;

    // The opacity of the light that stays around rare items.
    private const float LastingLightAlpha = 0.75f;

    private readonly ModuleUiItemReward reward;
    private readonly Picture cover = new("summon_tile_back") { Fit = PictureFit.Stretch };
    private readonly Picture lightEffect = new("ui/glow") { Floats = true, Anchor = Anchor.Middle };
    private readonly Rays rays = new("ui/beam") { Floats = true, Anchor = Anchor.Middle, Size = 0 };

    private readonly NewBadge newBadge = new();
    private Tween revealTween;
    private float fullScale = 1;
    private float lastingLightAlpha;

    public GachaRewardUI(float size = 160)
    {
        Size = size;
        lightEffect.Size = size * 1.9f;
        rays.Length = size / 330;
        reward = new ModuleUiItemReward(size);
        Children = [rays, lightEffect, reward, cover, newBadge];
        Setup(false);
    }

    /// <summary>Sets the item, and covers it.</summary>
    /// <param name="item">The item.</param>
    /// <param name="isNew">Whether the player has got the item for the first time.</param>
    /// <param name="isBest">Whether it is the best item of the summon, which is larger and has rays.</param>
    public void InitData(ResourceItem item, bool isNew = false, bool isBest = false)
    {
        revealTween.Stop();
        newBadge.Active = isNew;
        Scale = new Vector2(MinScale);
        Uncover(1);
        var rarity = RarityService.GetRarity(item.ResourceType, item.ResourceId);
        var isRare = rarity >= RarityEnum.epic;
        var color = RarityService.GetColor(rarity);

        // Rare items are drawn above others, so that their light falls on those.
        Order = isBest ? 2 : isRare ? 1 : 0;
        fullScale = isBest ? BestItemScale : 1;
        lastingLightAlpha = isRare ? LastingLightAlpha : 0;
        lightEffect.Alpha = 1;
        lightEffect.Tint = new Tint(color);
        rays.Active = isBest;
        rays.Tint = new Tint(color);
        reward.InitData(item, isShowPreview: true);
        reward.Amount.Active = false;
    }

    /// <summary>Reveals the item: it pops up, then its cover fades, then its light.</summary>
    public void PlayAnim()
    {
        Setup(true);
        revealTween = Animate()
            .ScaleTo(1, RevealTime, Ease.In)
            .Run(1, 0, RevealTime, Uncover, Ease.In)
            .ScaleTo(fullScale, fullScale > 1 ? BestItemGrowTime : 0, Ease.Back)
            .Run(1, lastingLightAlpha, LightFadeTime, alpha => lightEffect.Alpha = alpha);
    }

    /// <summary>Shows or hides the node. The layout does not change.</summary>
    public void Setup(bool isShown) => Visible = isShown;

    private void Uncover(float coverAlpha)
    {
        cover.Alpha = coverAlpha;
        newBadge.Alpha = rays.Alpha = 1 - coverAlpha;
    }
}
