using Player;
using Sound;

[assembly: ModalView<ModalAscension>(ModalType.modal_ascension)]

namespace UI;

/// <summary>The modal in which a hero ascends. It shows the next level, the bonus and the price.</summary>
public sealed class ModalAscension : Modal
{
    private const float CelebrationDuration = 3.2f;

    private readonly HeroBanner heroBanner = new() { Height = 430 };
    private readonly Column ascensionInfo = new() { Gap = 24 };
    private readonly Label levelTxt = new(TextStyle.Title with { Size = 110, Color = Palette.Gold }) { Align = TextAlign.Center };
    private readonly Column celebration = new() { Gap = 10, Anchor = Anchor.Middle, Visible = false };
    private readonly SpentButtonUI ascensionBtn = new(MoneyType.elder_stone, Text(LocalizeConstant.ASCEND))
    {
        StackedFontSize = 40,
        Width = 612,
        Height = 138,
        Anchor = Anchor.Middle,
    };

    private int heroId;
    private HeroAscensionConfigCsv? ascension;

    public override IReadOnlyList<Sample> Samples =>
    [
        MakeSample("first ascension", level: 20, stones: 14),
        MakeSample("later ascension", level: 60, stones: 3),
    ];

    private static HeroService Heroes => PlayerService.HeroService;

    public override void DidPushEnter()
    {
        if (ascension is null)
        {
            UIService.CloseModal(this);
        }
    }

    protected override Node Build()
    {
        heroId = Args is [int id, ..] ? id : Heroes.GetHeroUsing();
        ascension = Heroes.HeroConfigData.GetHeroAscensionConfig(Heroes.GetHeroLevel(heroId));
        heroBanner.ShowHeroBanner(heroId);
        celebration.Add(levelTxt);
        celebration.Add(new Label(Text(LocalizeConstant.ASCENDED_X, TextOf(LocalizeConstant.HERO_NAME_X, heroId)),
            TextStyle.Body with { Size = 36 })
        {
            Align = TextAlign.Center,
            Wraps = true,
        });
        if (ascension is not null)
        {
            LoadAscension(ascension);
            celebration.Add(new EffectRow { Margin = (90, 20, 90, 0) }).SetData(ascension.Effect);
        }

        ascensionBtn.Clicked = OnClickAscension;
        return new ModalPanel(Text(LocalizeConstant.ASCENSION))
        {
            HasCloseButton = true,
            Children =
            [
                new Box
                {
                    Children =
                    [
                        heroBanner,
                        new Label(TextOf(LocalizeConstant.HERO_NAME_X, heroId), TextStyle.Title)
                        {
                            Anchor = Anchor.TopLeft,
                            Margin = (124, 36, 40, 0),
                        },
                    ],
                },
                new Box { Children = [ascensionInfo, celebration] },
            ],
        };
    }

    private static Sample MakeSample(string name, int level, int stones) => new(name, HeroConstant.HERO_DEFAULT)
    {
        Prepare = () =>
        {
            Heroes.CheatLevelHero(HeroConstant.HERO_DEFAULT, level);
            PlayerService.MoneyService.AddMoney(MoneyType.exp_shard, 1000);
            PlayerService.MoneyService.AddMoney(MoneyType.elder_stone, stones);
            while (Heroes.OnEnhanceHero(HeroConstant.HERO_DEFAULT).LogicCode == LogicCode.SUCCESS)
            {
            }
        },
    };

    private void LoadAscension(HeroAscensionConfigCsv nextAscension)
    {
        var numberStyle = TextStyle.Title with { Size = 58 };
        var effect = new EffectRow();
        var (isActive, currentAscension) = Heroes.HeroConfigData.GetActiveAscension(nextAscension.HeroLevel);
        effect.SetData(isActive ? currentAscension.Effect : nextAscension.Effect, isActive ? nextAscension.Effect : null);

        var stones = PlayerService.MoneyService.GetMoney(MoneyType.elder_stone);
        if (nextAscension.StoneNeed > 0)
        {
            ascensionBtn.SetData(
                $"{stones.RoundDown()}/{nextAscension.StoneNeed}",
                PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.elder_stone, nextAscension.StoneNeed));
        }
        else
        {
            ascensionBtn.SetMoneyIcon(MoneyType.none);
            ascensionBtn.SetData(Text(LocalizeConstant.FREE), canInteractable: true);
        }

        ascensionInfo.Add(new Row
        {
            Height = 132,
            Background = "ui/well",
            Padding = (44, 0, 60, 0),
            Gap = 40,
            Children =
            [
                new Label(Text(LocalizeConstant.LEVEL), TextStyle.Secondary with { Size = 38 }) { Grow = 1 },
                new Label($"{nextAscension.HeroLevel}", numberStyle),
                new Picture("ui/arrow") { Width = 84 },
                new Label($"{nextAscension.HeroLevel + 1}", numberStyle with { Color = Palette.Good }),
            ],
        });
        ascensionInfo.Add(new Column
        {
            Gap = 6,
            Children =
            [
                new Label(Text(LocalizeConstant.HERO_HELP_GIFT), TextStyle.Strong with { Color = Palette.Gold }) { Margin = (12, 0) },
                effect,
            ],
        });
        ascensionInfo.Add(ascensionBtn);
    }

    private void OnClickAscension()
    {
        var code = Heroes.OnAscensionHero(heroId).LogicCode;
        if (code != LogicCode.SUCCESS)
        {
            UIService.ShowLogicCodePopup(code);
            return;
        }

        Celebrate();
        After(CelebrationDuration, () => UIService.CloseModal(this), realTime: true);
    }

    private void Celebrate()
    {
        ascensionInfo.Visible = false;
        celebration.Visible = true;
        levelTxt.Text = Text(LocalizeConstant.LV_X, Heroes.GetHeroLevel(heroId));
        celebration.Scale = new Vector2(0.5f);
        celebration.Animate().ScaleTo(1, 0.3f, Ease.Out);
        heroBanner.Cheer();
        Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.congratulation));
    }
}
