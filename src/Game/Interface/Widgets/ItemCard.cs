using Character;

namespace UI;

/// <summary>
/// The card of an item: its picture on the colour of its rarity, and optional parts such as a level or an amount. It
/// knows no rules of the game; parts that are not set are not shown.
/// </summary>
public class ItemCard : BaseButtonUI, ISampled
{
    private const float HopTime = 0.12f;
    private const float IconShare = 0.72f;

    // The picture is larger on a locked card, which shows no level or amount.
    private const float LockedIconShare = 0.84f;

    private static readonly Tint MutedTint = new(Palette.Muted);

    private readonly float size;
    private readonly Column content = new() { Gap = 6, Align = Anchor.Top };
    private readonly Picture icon;
    private Box? chosenFrame;
    private Box? lockedOverlay;
    private Box? levelTooLowOverlay;
    private Picture? tick;
    private Picture? rankPicture;
    private Picture? cornerPicture;
    private Label? levelTxt;
    private Label? starsTxt;
    private NumberLabel? amount;
    private ProcessLevelItemUI? progress;
    private bool isLocked;

    /// <param name="size">The width and height of the card. All other sizes follow from them.</param>
    public ItemCard(float size = 176)
    {
        this.size = size;
        icon = new Picture { Size = size * IconShare, Anchor = Anchor.Middle };
        Face = new Box { Size = size, Children = [icon] };
        content.Add(Face);
        Add(content);
    }

    /// <summary>The key of the card behind the picture.</summary>
    public string CardBackground => Face.Background;

    /// <summary>The amount, in the lower right.</summary>
    public NumberLabel Amount => amount ??= Face.Add(new NumberLabel(MakeTextStyle(0.19f))
    {
        Anchor = Anchor.BottomRight,
        Margin = (size * 0.08f, 0, size * 0.08f, size * 0.04f),
        MaxWidth = size * 0.84f,
        Align = TextAlign.Right,
        Order = 2,
    });

    /// <summary>Whether the player does not have the item yet.</summary>
    public bool IsLocked
    {
        get => isLocked;
        set
        {
            isLocked = value;
            icon.Size = size * (value ? LockedIconShare : IconShare);
            if (value)
            {
                lockedOverlay ??= Face.Add(MakeOverlay(0x50,
                    new Picture("icon_menu/lock") { Size = size * 0.33f, Anchor = Anchor.BottomRight, Margin = size * 0.03f }));
            }

            if (lockedOverlay is not null)
            {
                lockedOverlay.Active = value;
            }

            if (rankPicture is not null)
            {
                rankPicture.Tint = value ? MutedTint : default;
            }
        }
    }

    /// <summary>
    /// Whether the item's level is too low to be used. The card is darker then, but its level can be read.
    /// </summary>
    public bool IsLevelTooLow
    {
        set => ShowPart(ref levelTooLowOverlay, value, () => MakeOverlay(0x70));
    }

    /// <summary>Whether a tick shows that the item is in use.</summary>
    public bool IsTicked
    {
        set => ShowPart(ref tick, value, () => new Picture("icon_menu/check")
        {
            Size = size * 0.27f,
            Anchor = Anchor.TopRight,
            Offset = new Vector2(size * 0.03f, size * -0.03f),
            Order = 3,
        });
    }

    /// <summary>Whether a frame shows that the card is selected.</summary>
    public bool IsChosen
    {
        set => ShowPart(ref chosenFrame, value, () => new Box
        {
            Size = size * 1.09f,
            CornerRadius = size * 0.2f,
            Fill = Palette.Cream,
            Floats = true,
            Anchor = Anchor.Top,
            Offset = new Vector2(0, size * -0.045f),
            Order = -1,
        }, content);
    }

    /// <summary>The card itself, without the progress bar below it.</summary>
    protected Box Face { get; }

    protected override Node RedDotHolder => Face;

    public static Node MakeSample()
    {
        var cards = new Row { Wraps = true, Gap = 22 };
        Make(ResourceType.gear_weapon, 9).SetLevel(24);
        Make(ResourceType.gear_armor, 21).SetProgress(38, 50);
        Make(ResourceType.skill, 107).IsTicked = true;
        Make(ResourceType.pet, 14).IsLocked = true;
        Make(ResourceType.skill, 112).SetLevel(17, needed: 20);
        Make(ResourceType.money, (int)MoneyType.gem).Amount.Set(3260);
        Make(ResourceType.item_random, (int)RarityEnum.legendary).Amount.Set(3);
        var ring = cards.Add(new ItemCard());
        ring.SetPicture(LoadSpriteService.LoadRingIcon(1), RarityEnum.epic);
        ring.SetLevel(14);
        ring.SetStars(5);
        ring.SetCornerPicture(LoadSpriteService.LoadStatIcon(StatType.attack));
        foreach (var (i, hero) in Enumerable.Range(101, 12).Index())
        {
            var card = cards.Add(new ItemCard(150));
            card.SetData(ResourceType.hero, hero);
            card.SetLevel(i > 7 ? 0 : 42 - i);
            card.IsLocked = i > 7;
            card.IsTicked = i == 0;
            card.IsChosen = i == 3;
            card.SetNoti(i == 4);
        }

        return cards;

        ItemCard Make(ResourceType type, int id)
        {
            var card = cards.Add(new ItemCard());
            card.SetData(type, id);
            return card;
        }
    }

    /// <summary>Shows an item, with the letter of its rarity if it has one.</summary>
    public void SetData(ResourceType type, int id) => SetPicture(
        LoadSpriteService.LoadIcon(type, id), LoadSpriteService.LoadHolder(type, id),
        type == ResourceType.hero
            ? LoadSpriteService.LoadHeroRarityIcon(PlayerService.HeroService.GetHeroRarity(id))
            : LoadSpriteService.LoadRankRaritySprite(RarityService.GetRarity(type, id)));

    /// <summary>Shows a picture on the card of a rarity, and its letter, which colour-blind players need.</summary>
    public void SetPicture(string picture, RarityEnum rarity) => SetPicture(
        picture, LoadSpriteService.LoadHolderRaritySprite(rarity), LoadSpriteService.LoadRankRaritySprite(rarity));

    /// <summary>Shows any picture on any card.</summary>
    /// <param name="picture">The key of the picture.</param>
    /// <param name="holder">The key of the card behind it.</param>
    /// <param name="rankBadge">The key of the badge in the upper left, or an empty text.</param>
    public void SetPicture(string picture, string holder, string rankBadge = "")
    {
        icon.Key = picture;
        Face.Background = holder;
        ShowPart(ref rankPicture, rankBadge.Length > 0, () => new Picture
        {
            Size = size * 0.32f,
            Offset = new Vector2(size * 0.02f),
            Anchor = Anchor.TopLeft,
            Order = 2,
        });
        if (rankPicture is not null)
        {
            rankPicture.Key = rankBadge;
        }
    }

    /// <summary>Shows the level, or nothing for 0. It is red if it is lower than the needed one.</summary>
    public void SetLevel(int level, int needed = 0)
    {
        ShowPart(ref levelTxt, level > 0, () => new Label(MakeTextStyle(0.185f))
        {
            Anchor = Anchor.BottomLeft,
            Order = 2,
        });
        if (levelTxt is not null)
        {
            FitLevel();
            levelTxt.Text = Text(LocalizeConstant.LV_X, level);
            levelTxt.Color = level < needed ? Palette.Warning : null;
        }
    }

    /// <summary>Shows the stars of the item as a number, such as "+3", or nothing for 0.</summary>
    public void SetStars(int stars)
    {
        ShowPart(ref starsTxt, stars > 0, () => new Label(MakeTextStyle(0.17f))
        {
            Anchor = Anchor.TopLeft,
            Padding = (size * 0.07f, 0),
            Fill = Palette.Ink,
            CornerRadius = size * 0.1f,
            Order = 2,
        });
        if (starsTxt is not null)
        {
            starsTxt.Text = $"+{stars}";
            starsTxt.Margin = (rankPicture is { Active: true } ? size * 0.34f : 0, 0, 0, 0);
        }
    }

    /// <summary>Shows a small round picture in the lower right corner, or none for an empty key.</summary>
    public void SetCornerPicture(string picture)
    {
        if (cornerPicture is null && picture.Length > 0)
        {
            cornerPicture = new Picture { Size = size * 0.22f, Anchor = Anchor.Middle };
            Face.Add(new Box
            {
                Size = size * 0.33f,
                CornerRadius = size * 0.165f,
                Fill = Palette.Ink,
                Anchor = Anchor.BottomRight,
                Offset = new Vector2(size * 0.045f, size * 0.035f),
                Order = 2,
                Children =
                [
                    new Node { Size = size * 0.27f, CornerRadius = size * 0.135f, Fill = Palette.Panel, Anchor = Anchor.Middle },
                    cornerPicture,
                ],
            });
        }

        if (cornerPicture?.Parent is Node holder)
        {
            cornerPicture.Key = picture;
            holder.Active = picture.Length > 0;
            FitLevel();
        }
    }

    /// <summary>Shows a progress bar below the card.</summary>
    public void SetProgress(float current, float needed, bool isMax = false)
    {
        progress ??= content.Add(new ProcessLevelItemUI(MathF.Max(28, MathF.Round(size * 0.19f))) { Width = size - 8 });
        progress.SetData(current, needed, isMax);
    }

    /// <summary>Shows or hides the progress bar. The layout does not change.</summary>
    protected void ShowProgress(bool isShown) => progress?.Visible = isShown;

    /// <summary>Lets the card hop once.</summary>
    protected void Hop() => Face.Animate().ScaleTo(1.14f, HopTime, Ease.Out).ScaleTo(1, HopTime);

    // A long level leaves room for the small picture or the amount beside it.
    private void FitLevel()
    {
        var right = amount is { Active: true } ? 0.38f : cornerPicture?.Parent is { Active: true } ? 0.3f : 0.085f;
        levelTxt?.Margin = (size * 0.085f, 0, size * right, size * 0.035f);
    }

    private Box MakeOverlay(byte alpha, params Node[] children) => new()
    {
        Margin = size * 0.04f,
        CornerRadius = size * 0.14f,
        Fill = Palette.Backdrop.WithAlpha(alpha),
        Order = 1,
        Children = children,
    };

    private TextStyle MakeTextStyle(float share) => TextStyle.Row with
    {
        Size = MathF.Max(22, MathF.Round(size * share)),
        Outline = 0.15f,
    };

    /// <summary>Shows or hides a part, which is created when it is first shown.</summary>
    private void ShowPart<T>(ref T? part, bool isShown, Func<T> make, Node? parent = null)
        where T : Node
    {
        if (isShown)
        {
            part ??= (parent ?? Face).Add(make());
        }

        if (part is not null)
        {
            part.Active = isShown;
        }
    }
}
