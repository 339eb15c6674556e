using Preview;

namespace BattlePass;

/// <summary>
/// The card of one reward of a level. A click claims the reward or, if that is not possible, explains it.
/// </summary>
public sealed class BattlePassReward : Button
{
    public const float CardHeight = 226;

    private readonly bool isPremium;
    private readonly Picture glow = new("ui/glow")
    {
        Size = 330,
        Tint = new Tint(Palette.Gold.WithAlpha(0x90)),
        Floats = true,
        Anchor = Anchor.Middle,
        Order = -1,
    };

    private readonly Box frame = new() { Width = 170, Height = CardHeight };
    private readonly Picture itemReward = new() { Size = 112, Anchor = Anchor.Top, Margin = (0, 44, 0, 0) };
    private readonly NumberLabel amount = new(TextStyle.Strong with { Size = 28 }) { Align = TextAlign.Center };

    // A hero has no amount. His name stands in its place.
    private readonly Label heroName = new(TextStyle.Strong with { Size = 26 })
    {
        Align = TextAlign.Center,
        Anchor = Anchor.FillBottom,
        Margin = (20, 0, 20, 20),
    };

    private readonly Picture iconLockPremium = new("icon_menu/lock")
    {
        Size = 52,
        Anchor = Anchor.TopRight,
        Offset = new Vector2(6, -6),
    };

    // Covers the whole card, so that a click anywhere on it claims the reward.
    private readonly Button claimableBtn = new()
    {
        Anchor = Anchor.Fill,
        Align = Anchor.Bottom,
        Children =
        [
            new Box
            {
                Grow = 1,
                Height = 66,
                Background = "ui/button_gold",
                Offset = new Vector2(0, 8),
                Padding = (8, 0, 8, 8),
                Children =
                [
                    new Label(Text(LocalizeConstant.CLAIM), TextStyle.Strong)
                    {
                        Anchor = Anchor.Middle,
                        Align = TextAlign.Center,
                    },
                ],
            },
        ],
    };

    public BattlePassReward(bool isPremium)
    {
        this.isPremium = isPremium;
        Children = [glow, frame];
        Array.ForEach<Node>([itemReward, amount, heroName, iconLockPremium, claimableBtn], part => frame.Add(part));
    }

    /// <summary>
    /// Whether a locked reward shows a lock in the corner of its card. Set to false where a button covers the corner.
    /// </summary>
    public bool HasLock
    {
        set => iconLockPremium.Visible = value;
    }

    /// <summary>Shows a reward.</summary>
    /// <param name="levelReached">Whether the player has reached the level of the reward.</param>
    /// <param name="state">Whether the reward can be claimed.</param>
    /// <param name="reward">The reward.</param>
    /// <param name="claim">Called when the player claims the reward.</param>
    public void InitData(bool levelReached, BattlePassRewardState state, ResourceItem reward, Action claim)
    {
        itemReward.Key = LoadSpriteService.LoadIcon(reward.ResourceType, reward.ResourceId);
        itemReward.Alpha = state == BattlePassRewardState.claimed ? 0.5f : 1;
        ModuleUiItemReward.ShowValue(amount, reward);
        frame.Background = "battle_pass/level_frame_" + (
            state == BattlePassRewardState.claimed ? "claimed" : !levelReached ? "locked" : isPremium ? "premium" : "free");
        iconLockPremium.Active = levelReached && state == BattlePassRewardState.locked;
        glow.Active = claimableBtn.Active = state == BattlePassRewardState.claimable;
        heroName.Visible = state != BattlePassRewardState.claimable;

        // The button takes the place of the amount, which moves beside the picture.
        amount.Anchor = glow.Active ? Anchor.BottomRight : Anchor.Bottom;
        amount.Margin = glow.Active ? (24, 0, 16, 68) : (24, 0, 24, 19);
        heroName.Active = reward.ResourceType == ResourceType.hero;
        heroName.Text = heroName.Active ? TextOf(LocalizeConstant.HERO_NAME_X, reward.ResourceId) : "";
        this.PreviewOnClick(reward.ResourceType, reward.ResourceId, previewHeroBp: true);
        claimableBtn.Clicked = claim;
    }
}
