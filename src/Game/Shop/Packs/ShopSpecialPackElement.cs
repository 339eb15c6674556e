using System.Globalization;
using Membership;
using Membership.Message;

namespace Shop;

/// <summary>
/// The card of the membership, or of a pack that is bought once and lasts for ever: its picture, what it does, and the
/// rewards in it.
/// </summary>
public sealed class ShopSpecialPackElement : ShopPackElement, IUpdateRealTime
{
    private readonly PreviewItemShop previewBtn = new() { Margin = 14 };
    private readonly Column descriptionLines = new() { Gap = 10 };
    private readonly MembershipDaysBadge daysBadge = new() { Margin = (0, 12, 14, 0) };
    private readonly Label everyDayTxt = new(
        Text(LocalizeConstant.MEMBERSHIP_EVERY_DAY), TextStyle.Strong with { Size = 28, Color = Palette.Gold })
    {
        Align = TextAlign.Center,
        Wraps = true,
        MaxWidth = 130,
    };

    private readonly Label daysLeftTxt = new(TextStyle.Strong with { Size = 26, Color = Palette.Gold });
    private readonly Box daysLeftBox;

    private readonly Row rewardRow = new() { Height = 146, Gap = 20, Background = "ui/well", Align = Anchor.Middle };

    public ShopSpecialPackElement()
    {
        Height = 900;
        Padding = (18, 18, 18, 24);
        ProductPicture.Size = 300;
        ProductPicture.Anchor = Anchor.Middle;
        daysLeftBox = new Box
        {
            Fill = Palette.Ink.WithAlpha(0xE6),
            CornerRadius = 30,
            Padding = (24, 6),
            Margin = 14,
            Anchor = Anchor.Bottom,
            Children = [daysLeftTxt],
        };
        rewardRow.Add(everyDayTxt);
        rewardRow.Add(Rewards);
    }

    private bool IsMembership => Pack.PackType == PackType.membership;

    void IUpdateRealTime.UpdateRealTime(float dt) => ShowDaysLeft();

    protected override Node Build() => new Column
    {
        Gap = 16,
        Children =
        [
            new Box { Height = 320, Background = "ui/well", Children = [ProductPicture, daysBadge, previewBtn, daysLeftBox] },
            BuildNamePlate(),
            new Box { Grow = 1, Children = [descriptionLines] },
            rewardRow,
            Buttons,
        ],
    };

    protected override void Created()
    {
        base.Created();
        WorldMessenger.Sub<MembershipPurchaseSuccess>(ReloadData).AddTo(this);
    }

    protected override void Enabled() => SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);

    protected override void Disabled() => SingleBehaviour.Of<TimeUpdateService>().RemoveUpdateRealTime(this);

    protected override float GetRewardSize(int count) => FitRewardSize(count, IsMembership ? 470 : 410, 116);

    protected override void LoadRewards(IReadOnlyList<ResourceItem> items)
    {
        Width = IsMembership ? 690 : 480;
        Background = IsMembership ? "ui/row_highlight" : "ui/row";
        PurchaseBtn.Style = IsMembership ? ButtonStyle.Green : ButtonStyle.Blue;
        PackNameTxt.Color = NameColor;
        daysBadge.Active = everyDayTxt.Active = IsMembership;
        ShowDaysLeft();
        previewBtn.LocalizeKey = string.Format(CultureInfo.InvariantCulture, LocalizeConstant.ABOUT_PACK_X, Pack.PackType);
        previewBtn.Picture = ProductPicture.Key;
        descriptionLines.DestroyChildren();
        foreach (var line in GetDescriptions(items))
        {
            descriptionLines.Add(new Row
            {
                Gap = 12,
                Children =
                [
                    new Picture("icon_menu/check") { Size = 34 },
                    new Label(line, TextStyle.Row with { Size = 26 }) { Grow = 1, Wraps = true },
                ],
            });
        }

        IReadOnlyList<ResourceItem> shownRewards = IsMembership
            ? PlayerService.MembershipService.GetDailyBonusRewards()
            : [.. items.Where(static item => PackBonusTexts.GetText(item.ResourceType).Length == 0)];
        rewardRow.Active = shownRewards.Count > 0;
        base.LoadRewards(shownRewards);
    }

    private void ShowDaysLeft()
    {
        var timeLeft = IsMembership ? PlayerService.MembershipService.GetTimeRemain() : TimeSpan.Zero;
        daysLeftBox.Active = timeLeft > TimeSpan.Zero;
        daysLeftTxt.Text = Text(LocalizeConstant.MEMBERSHIP_PERIOD, timeLeft.DaysLeft());
    }

    /// <summary>
    /// Returns the lines of text: the perks of members, the permanent bonuses or, if there are none, what the first item
    /// is.
    /// </summary>
    private string[] GetDescriptions(IReadOnlyList<ResourceItem> items)
    {
        if (IsMembership)
        {
            return [.. MembershipPerk.All.Select(static perk => perk.Text)];
        }

        string[] texts = [.. items.Select(static item => PackBonusTexts.GetText(item.ResourceType)).Where(static line => line.Length > 0)];
        return texts.Length == 0 &&
            ResourceKinds.Find(items[0].ResourceType, items[0].ResourceId)?.ExplanationKey(items[0].ResourceId) is { Length: > 0 } key
            ? [Text(key)]
            : texts;
    }
}
