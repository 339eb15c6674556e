using System.Globalization;
using Preview;

namespace UI;

/// <summary>One reward: its picture on a card in the colour of its rarity, and how much of it.</summary>
/// <remarks>It can show another one at any time; nothing of the one before remains.</remarks>
public class ModuleUiItemReward : Button
{
    private const int Unlimited = -1;

    private readonly bool isInline;
    private readonly Picture icon;
    private readonly Picture heroRarity;
    private ResourceItem? resourceItem;
    private bool previewHeroBp;

    /// <param name="size">Its width and height; all in it follows.</param>
    /// <param name="isInline">Whether it stands in a line, without a card, and the amount behind the picture.</param>
    public ModuleUiItemReward(float size = 160, bool isInline = false)
    {
        this.isInline = isInline;
        icon = new Picture { Size = isInline ? size : size * 0.7f };
        heroRarity = new Picture
        {
            Size = size * 0.36f,
            Floats = true,
            Anchor = Anchor.TopLeft,
            Offset = new Vector2(size * 0.03f),
        };
        if (isInline)
        {
            Value = new NumberLabel(TextStyle.Row with { Outline = 0.11f });
        }
        else
        {
            Size = size;
            Value = new NumberLabel(TextStyle.Row with { Size = MathF.Round(size * 0.19f), Outline = 0.14f })
            {
                Floats = true,
                Anchor = Anchor.BottomRight,
                Margin = (size * 0.08f, 0, size * 0.08f, size * 0.04f),
                MaxWidth = size * 0.84f,
                Align = TextAlign.Right,
            };
        }

        Add(icon);
        Add(heroRarity);
        Add(Value);
        Clicked = OnClickedPreviewBtn;
    }

    /// <summary>How much there is of it.</summary>
    public NumberLabel Value { get; }

    /// <summary>Whether the amount is written out instead of shortened.</summary>
    public bool ShowAllValues { get; init; }

    /// <summary>Shows a reward.</summary>
    /// <param name="item">The reward.</param>
    /// <param name="isShowPreview">Whether a tap tells what it is. Otherwise touches go through to what lies below.</param>
    /// <param name="isPassHero">Whether it is a reward of the season pass, whose hero presents himself.</param>
    public void InitData(ResourceItem item, bool isShowPreview = false, bool isPassHero = false)
    {
        resourceItem = item;
        previewHeroBp = isPassHero;
        Touchable = isShowPreview && PreviewService.HasPreview(item.ResourceType, item.ResourceId, isPassHero);
        LoadValue(item);
        LoadIcon(item);
        Background = isInline ? "" : FindHolder(item);
    }

    protected virtual void LoadValue(ResourceItem item)
    {
        Value.Active = item.ResourceType is not ResourceType.auto_booster and
            not (>= ResourceType.world_pack_increase_idle_reward and <= ResourceType.membership_ring_dungeon_bonus);
        if (item.ResourceBigNumber.GetValueInInteger() == Unlimited)
        {
            Value.Set(LocalizeConstant.INFINITY_STRING_ICON);
        }
        else if (ShowAllValues || ResourceService.IsGem(item))
        {
            Value.Set(item.ResourceBigNumber.GetValueInDouble().ToString("0.##", CultureInfo.InvariantCulture));
        }
        else
        {
            Value.Set(item.ResourceBigNumber);
        }
    }

    private static string FindHolder(ResourceItem item) => item.ResourceType switch
    {
        ResourceType.pet or ResourceType.gear_weapon or ResourceType.gear_armor or ResourceType.skill =>
            RarityService.GetRarity(item.ResourceType, item.ResourceId) is var rarity and not RarityEnum.none
                ? LoadSpriteService.LoadHolderRaritySprite(rarity)
                : "",
        ResourceType.hero =>
            LoadSpriteService.LoadHolderRaritySprite(PlayerService.HeroService.GetHeroRarity(item.ResourceId)),
        _ => LoadSpriteService.LoadHolderItemSprite(item.ResourceType, item.ResourceId),
    };

    private void LoadIcon(ResourceItem item)
    {
        icon.Key = item.ResourceType switch
        {
            ResourceType.ring => LoadSpriteService.LoadRingIcon(item.ResourceId),
            ResourceType.random_trait => LoadSpriteService.LoadCurrencyIcon(MoneyType.trait_key),
            _ => LoadSpriteService.LoadIcon(item.ResourceType, item.ResourceId),
        };
        heroRarity.Active = item.ResourceType == ResourceType.hero;
        heroRarity.Key = heroRarity.Active
            ? LoadSpriteService.LoadHeroRarityIcon(PlayerService.HeroService.GetHeroRarity(item.ResourceId))
            : "";
    }

    private void OnClickedPreviewBtn()
    {
        if (resourceItem is { } item)
        {
            PreviewService.ShowPreview(item.ResourceType, item.ResourceId, previewHeroBp);
        }
    }
}
