using SkiaSharp;

namespace BattlePass;

/// <summary>
/// A level of the battle pass: its premium reward above, its number on the progress line, and its free reward below.
/// </summary>
public sealed class BattlePassRewardElement : Column
{
    public const float CardWidth = 184;

    /// <summary>The height above each card, for the title of the free or premium track.</summary>
    public const float TrackTitleHeight = 50;

    /// <summary>The height of the progress line between the cards.</summary>
    public const float ProgressLineHeight = 68;

    private const float ProgressBarHeight = 22;

    // The progress line of each level overlaps that of the one before, so that no gap shows between them.
    private const float ProgressBarOverlap = 2;
    private static readonly SKColor ProgressBarColor = Palette.Ink;

    private readonly BattlePassService service = PlayerService.BattlePassService;
    private readonly BattlePassRewardCsv levelRewards;
    private readonly BattlePassReward premiumReward = new(isPremium: true) { Anchor = Anchor.Top };
    private readonly BattlePassReward normalReward = new(isPremium: false) { Anchor = Anchor.Top };
    private readonly Node progressBar = new()
    {
        Height = ProgressBarHeight,
        Fill = Palette.Gold,
        Anchor = Anchor.Left,
        Margin = (-ProgressBarOverlap, 0, 0, 0),
    };

    private readonly Box levelBadge = new() { Size = 46, CornerRadius = 23, Anchor = Anchor.Middle };
    private readonly BaseButtonUI swapBtn = new(ButtonStyle.Blue)
    {
        Size = 58,
        Padding = (8, 6, 8, 12),
        Floats = true,
        Anchor = Anchor.TopRight,
        Offset = new Vector2(0, TrackTitleHeight - 8),
        Children = [new Picture("icon_menu/auto") { Size = 40 }],
    };

    /// <param name="levelRewards">The rewards of the level.</param>
    /// <param name="isSeparate">Whether the level stands apart from the others, without a progress line.</param>
    public BattlePassRewardElement(BattlePassRewardCsv levelRewards, bool isSeparate = false)
    {
        this.levelRewards = levelRewards;
        Width = CardWidth;
        swapBtn.Clicked = OnClickSwapHero;
        levelBadge.Add(new Label($"{levelRewards.Level}", TextStyle.Strong with { Size = 26 }) { Anchor = Anchor.Middle });
        Children =
        [
            new Spacer(TrackTitleHeight),
            premiumReward,
            new Box
            {
                Height = ProgressLineHeight,
                Children =
                [
                    new Node { Height = ProgressBarHeight, Fill = ProgressBarColor, Anchor = Anchor.FillWidth, Active = !isSeparate },
                    new Box { Height = ProgressBarHeight, Anchor = Anchor.FillWidth, Active = !isSeparate, Children = [progressBar] },
                    new Box { Size = 56, CornerRadius = 28, Fill = Palette.Ink, Anchor = Anchor.Middle, Children = [levelBadge] },
                ],
            },
            new Spacer(TrackTitleHeight),
            normalReward,
            swapBtn,
        ];
    }

    /// <summary>Shows the player's level, and which rewards can be claimed now.</summary>
    public void InitData()
    {
        var level = service.GetLevel();
        ShowReward(premiumReward, isPremium: true);
        ShowReward(normalReward, isPremium: false);
        levelBadge.Fill = levelRewards.Level <= level ? new SKColor(0xFFF0A030) : Palette.Edge;

        // The progress line is filled up to the experience within the level.
        var playerProgress = level + ((float)service.GetExp() / BattlePassConstant.EXP_PER_LEVEL);
        progressBar.Width = MathF.Round(CardWidth * Math.Clamp(playerProgress - levelRewards.Level + 0.5f, 0, 1)) + ProgressBarOverlap;
        progressBar.Active = playerProgress > levelRewards.Level - 0.5f;
        swapBtn.Active = levelRewards.Level == 1 && service.CanShowSwapHero();
        premiumReward.HasLock = !swapBtn.Active;
    }

    private void ShowReward(BattlePassReward reward, bool isPremium) => reward.InitData(
        levelRewards.Level <= service.GetLevel(), service.GetRewardState(levelRewards.Level, isPremium),
        service.GetResourceItem(levelRewards, isPremium), () => OnClaim(isPremium));

    private void OnClaim(bool isPremium)
    {
        UIService.ShowResult(service.OnClaimBattlePassReward(levelRewards.Level, isPremium));
        InitData();
    }

    private void OnClickSwapHero() => UIService.OpenModalAsync(ModalType.modal_swap_hero, args: new ModalSwapHeroData(
        service.GetCurrentHeroShow(), service.GetHeroListToSwap(), OnSwap)).Forget();

    private void OnSwap(int heroId)
    {
        var code = service.OnChangeHero(heroId).LogicCode;
        if (code != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
        }
        else
        {
            Preview.PreviewService.ShowPreviewHero(heroId, previewHeroBp: true);
        }
    }
}
