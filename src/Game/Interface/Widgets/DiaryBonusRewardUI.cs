using Preview;

namespace UI;

/// <summary>The gift at a mark of a <see cref="MilestoneBar"/>. Unless it can be claimed, a click explains it.</summary>
public sealed class DiaryBonusRewardUI : ModuleUiItemReward
{
    private readonly Picture light;
    private readonly Box claimedOverlay;
    private IReadOnlyList<ResourceItem> rewards = [];
    private Action? onClick;

    public DiaryBonusRewardUI(float size)
        : base(size)
    {
        light = Add(new Picture("ui/glow")
        {
            Size = size * 2,
            Tint = new Tint(Palette.Gold.WithAlpha(0xB0)),
            Floats = true,
            Anchor = Anchor.Middle,
            Order = -2,
            Active = false,
        });
        claimedOverlay = Face.Add(new Box
        {
            Margin = size * 0.04f,
            CornerRadius = size * 0.14f,
            Fill = Palette.Backdrop.WithAlpha(0x8C),
            Order = 3,
            Active = false,
            Children = [new Picture("icon_menu/check") { Size = size * 0.5f, Anchor = Anchor.Middle }],
        });
        Clicked = OnClick;
    }

    /// <summary>Shows a gift.</summary>
    /// <param name="gift">The rewards of the gift.</param>
    /// <param name="claim">Called when the player claims the gift.</param>
    public void SetData(IReadOnlyList<ResourceItem> gift, Action claim)
    {
        (rewards, onClick) = (gift, claim);
        InitData(gift[0]);
        Touchable = true;
    }

    /// <summary>Updates whether the gift can be claimed, or was claimed.</summary>
    public void UpdateData(bool canClaim, bool isClaimed)
    {
        light.Active = IsChosen = canClaim;
        SetNoti(canClaim);
        claimedOverlay.Active = isClaimed;
    }

    private void OnClick()
    {
        if (light.Active)
        {
            onClick?.Invoke();
        }
        else if (rewards.Count > 1)
        {
            UIService.ShowPreviewReward(rewards);
        }
        else
        {
            PreviewService.ShowPreview(rewards[0].ResourceType, rewards[0].ResourceId);
        }
    }
}
