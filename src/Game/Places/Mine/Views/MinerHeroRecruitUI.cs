using Miner.Message;
using Player;
using Player.Message;

namespace Miner;

/// <summary>
/// The tab on which heroes are recruited: a list of heroes, and the selected one with the progress and a button.
/// </summary>
public sealed class MinerHeroRecruitUI : Column
{
    private const float BarHeight = 58;

    private readonly HeroChangeHeroItem[] heroItems;
    private readonly BannerCard card = new() { Anchor = Anchor.Fill };
    private readonly FigureView heroAnimation = new()
    {
        HasShadow = true,
        Anchor = Anchor.Bottom,
        Width = 400,
        Height = 470,
        Margin = (0, 0, 0, 50),
    };
    private readonly Picture heroRarityImg = new() { Size = 96, Anchor = Anchor.TopLeft, Margin = 26 };
    private readonly Label heroNameTxt = new(TextStyle.Title);
    private readonly Label descriptionTxt = new(TextStyle.Message with { Color = Palette.Secondary }) { Wraps = true };
    private readonly Picture skillImg = new() { Size = 92 };
    private readonly Label skillNameTxt = new(TextStyle.Strong with { Color = Palette.Gold }) { Grow = 1, Wraps = true, MaxLines = 2 };
    private readonly Label skillTxt = new(TextStyle.Body) { Wraps = true, MaxLines = 5 };
    private readonly Label progressTxt = new(TextStyle.Heading);
    private readonly ProgressBar nextProgressFill = new(BarStyle.Green) { Height = BarHeight };
    private readonly ProgressBar currentProgressFill = new(BarStyle.Gold) { Height = BarHeight, Background = "" };
    private readonly SpentButtonUI recruitBtn = new(MoneyType.crystal, Text(LocalizeConstant.MINE_DIG));
    private readonly BaseButtonUI claimBtn = new(ButtonStyle.Gold, Text(LocalizeConstant.CLAIM));
    private readonly BaseButtonUI claimedBtn = new(ButtonStyle.Blue);
    private readonly TimeRemainUI recruitingTimeRemainUI = new(hasClock: true) { Style = TextStyle.Title with { Color = Palette.Good } };
    private readonly Box recruitingBtn;
    private int selectedHeroId = -1;

    public MinerHeroRecruitUI()
    {
        recruitBtn.Clicked = OnClickRecruit;
        claimBtn.Clicked = OnClickClaim;
        claimedBtn.Clicked = OnClickEquip;
        heroItems = [.. Service.Heroes.Select(static _ => new HeroChangeHeroItem(172))];
        recruitingBtn = new Box { Background = "ui/well", Align = Anchor.Middle, Children = [recruitingTimeRemainUI] };
        Gap = 26;
        Children =
        [
            new Row { Padding = (10, 10, 10, 0), Gap = 26, Children = heroItems },
            new Row
            {
                Grow = 1,
                Gap = 34,
                Children =
                [
                    new Box { Width = 444, Anchor = Anchor.FillHeight, Children = [card, heroAnimation, heroRarityImg] },
                    new Column
                    {
                        Grow = 1,
                        Anchor = Anchor.FillHeight,
                        Padding = (0, 14, 0, 10),
                        Gap = 18,
                        Children =
                        [
                            heroNameTxt, descriptionTxt, new Spacer(),
                            new Column
                            {
                                Background = "ui/well",
                                Padding = (22, 16, 22, 22),
                                Gap = 8,
                                Children = [new Row { Gap = 18, Children = [skillImg, skillNameTxt] }, skillTxt],
                            },
                            new Spacer(), progressTxt,
                            new Box { Children = [nextProgressFill, currentProgressFill] },
                        ],
                    },
                ],
            },
            new Box
            {
                Height = 116, Width = 580, Anchor = Anchor.Middle, Children = [recruitBtn, claimBtn, recruitingBtn, claimedBtn],
            },
        ];
    }

    private static MinerService Service => PlayerService.MinerService;

    private static HeroService Heroes => PlayerService.HeroService;

    /// <summary>Shows the current state of all heroes. At first, the hero with a running shift is selected.</summary>
    public void InitData()
    {
        foreach (var (row, item) in Service.Heroes.Zip(heroItems))
        {
            item.InitData(row.HeroId, SelectHero);
            item.IsTicked = Heroes.IsHeroEquipped(row.HeroId);
            item.SetNoti(Service.GetPlayerHeroRecruit(row.HeroId).HeroRecruitState == MinerHeroRecruitState.done_not_claim);
        }

        SelectHero(selectedHeroId >= 0 ? selectedHeroId : Service.GetHeroRecruiting()?.HeroType ?? Service.Heroes[0].HeroId);
    }

    protected override void Created()
    {
        WorldMessenger.Sub<MineShiftMessage>(InitData).AddTo(this);
        WorldMessenger.Sub<EarnHeroMessage>(InitData).AddTo(this);
        WorldMessenger.Sub<ChangeHeroMessage>(InitData).AddTo(this);
        WorldMessenger.Sub<MoneyType>(type =>
        {
            if (type == MoneyType.crystal && selectedHeroId >= 0)
            {
                LoadButtons();
            }
        }).AddTo(this);
    }

    private void SelectHero(int heroId)
    {
        selectedHeroId = heroId;
        Array.ForEach(heroItems, item => item.SelectItem(heroId));
        Singleton.Of<LoadResourceService>().LoadCharacterDataAsset($"{heroId}", heroAnimation);
        card.CardBackground = LoadSpriteService.LoadHolder(ResourceType.hero, heroId);
        heroRarityImg.Key = LoadSpriteService.LoadHeroRarityIcon(Heroes.GetHeroRarity(heroId));
        heroNameTxt.Text = TextOf(LocalizeConstant.HERO_NAME_X, heroId);
        skillImg.Key = LoadSpriteService.LoadHeroUniqueSkillIcon(heroId);
        skillNameTxt.Text = Heroes.GetHeroSkillName(heroId);
        skillTxt.Text = Heroes.GetHeroSkillDescription(heroId, Heroes.GetHeroLevel(heroId));
        LoadButtons();
    }

    private void LoadButtons()
    {
        var row = Service.Heroes.First(row => row.HeroId == selectedHeroId);
        var hero = Service.GetPlayerHeroRecruit(selectedHeroId);
        var state = hero.HeroRecruitState;
        recruitBtn.Active = state == MinerHeroRecruitState.available_to_recruit;
        recruitingBtn.Active = state == MinerHeroRecruitState.recruiting;
        claimBtn.Active = state == MinerHeroRecruitState.done_not_claim;
        claimedBtn.Active = state == MinerHeroRecruitState.done;
        var canPay = PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.crystal, row.Cost);
        recruitBtn.SetData(row.Cost, canPay && Service.GetHeroRecruiting() is null, changeColor: !canPay);
        var isInBattle = Heroes.IsHeroEquipped(selectedHeroId);
        claimedBtn.SetData(Text(isInBattle ? LocalizeConstant.IN_BATTLE : LocalizeConstant.CHOOSE), !isInBattle);
        descriptionTxt.Text = state switch
        {
            MinerHeroRecruitState.done => TextOf(LocalizeConstant.HERO_INFO_X, selectedHeroId),
            MinerHeroRecruitState.done_not_claim => Text(LocalizeConstant.MINER_DONE_X, heroNameTxt.Text),
            _ => Text(LocalizeConstant.MINER_RECRUIT_REQUIRE_X, row.TimeRecruit / 3600) + "\n" +
                Text(LocalizeConstant.MINER_SHIFTS_X_Y, hero.HeroRecruitNumber, Service.RecruitRequire(row)),
        };
        recruitingTimeRemainUI.SetData(
            state == MinerHeroRecruitState.recruiting ? MinerService.GetShiftLeft(hero, row) : TimeSpan.Zero,
            showDays: true, onTick: LoadProgress);
        LoadProgress();
    }

    /// <summary>
    /// Sets the progress bar: gold for the shifts that are done and the elapsed part of the running one, green for the
    /// rest of that one.
    /// </summary>
    private void LoadProgress()
    {
        var row = Service.Heroes.First(row => row.HeroId == selectedHeroId);
        var hero = Service.GetPlayerHeroRecruit(selectedHeroId);
        var requiredShifts = (double)Service.RecruitRequire(row);
        var doneShare = hero.HeroRecruitState == MinerHeroRecruitState.done ? 1 : Math.Min(hero.HeroRecruitNumber / requiredShifts, 1);
        var shareAfterShift = doneShare;
        if (hero.HeroRecruitState == MinerHeroRecruitState.recruiting)
        {
            shareAfterShift = (hero.HeroRecruitNumber + 1) / requiredShifts;
            doneShare = shareAfterShift - (MinerService.GetShiftLeft(hero, row).TotalSeconds / row.TimeRecruit / requiredShifts);
        }

        currentProgressFill.Value = (float)doneShare;
        nextProgressFill.Value = (float)shareAfterShift;
        progressTxt.Text = $"{doneShare * 100:N2}%" +
            (shareAfterShift > doneShare ? $" <color=green>+ {(shareAfterShift - doneShare) * 100:N2}%</color>" : "");
    }

    private void OnClickRecruit() => ShowResult(Service.OnRecruitHero(selectedHeroId));

    private void OnClickClaim() => ShowResult(Service.OnClaimRecruitHero(selectedHeroId));

    private void OnClickEquip() => ShowResult(Heroes.OnEquipHero(selectedHeroId));

    private void ShowResult(ResultCode result)
    {
        if (ModalMineSpecialPack.ShowResult(result))
        {
            InitData();
        }
    }
}
