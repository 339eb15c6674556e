using Player;

namespace UI;

/// <summary>All about a hero: its figure, level and experience, skill, and the bonuses for owning it.</summary>
public sealed class HeroDetailUI : Column
{
    // The lowest height of the hero's banner. In a higher sheet, it is higher.
    private const float MinBannerHeight = 376;

    private readonly HeroBanner heroBanner = new();
    private readonly Label heroNameTxt = new(TextStyle.Title with { Size = 48 });
    private readonly Picture lockObj = new("icon_menu/lock") { Size = 46 };
    private readonly HeroChangeAscensionEffectItem ascensionEffectItem = new() { Anchor = Anchor.BottomLeft, Margin = (26, 0, 0, 30) };
    private readonly Picture skillImg = new() { Size = 84 };
    private readonly Label skillUnlockTxt = new(TextStyle.Row with { Size = 24, Outline = 0.2f })
    {
        Floats = true,
        Anchor = Anchor.Bottom,
        Offset = new Vector2(0, -10),
    };

    private readonly Picture skillLock = new("icon_menu/lock") { Size = 54, Floats = true, Anchor = Anchor.Middle, Offset = new(0, -10) };
    private readonly BaseButtonUI skillButton = new(ButtonStyle.Violet)
    {
        Size = 122,
        Padding = (0, 0, 0, 8),
        Anchor = Anchor.BottomRight,
        Margin = (0, 0, 24, 22),
    };

    private readonly HeroSkillItemUI skillDetail;
    private readonly ProcessLevelDetailUI processLevelDetail = new();
    private readonly HeroTrackUI levelTrack;
    private readonly HeroOwnedEffectInfo heroOwnedEffectInfo = new();
    private PlayerHero playerHero = new();

    public HeroDetailUI()
    {
        levelTrack = new HeroTrackUI(OnClickOwnedEffect) { Height = 96, Margin = (-14, 0) };
        skillDetail = new HeroSkillItemUI(OnClickSkillLock)
        {
            Anchor = Anchor.FillBottom,
            Margin = (22, 0, 160, 22),
            MinHeight = 122,
            Active = false,
        };
        ascensionEffectItem.Clicked = OnClickAscensionEffect;
        skillButton.Clicked = OnClickSkill;
        skillButton.Add(skillImg);
        skillButton.Add(skillLock);
        skillButton.Add(skillUnlockTxt);
        Gap = 14;
        Children =
        [
            new Box
            {
                Height = MinBannerHeight,
                MinHeight = MinBannerHeight,
                Grow = 1,
                Children =
                [
                    heroBanner,
                    new Row { Anchor = Anchor.TopLeft, Margin = (124, 32, 130, 0), Gap = 14, Children = [heroNameTxt, lockObj] },
                    new BaseButtonUI(ButtonStyle.Blue)
                    {
                        Size = 88,
                        Padding = (0, 0, 0, 8),
                        Anchor = Anchor.TopRight,
                        Margin = (0, 18, 18, 0),
                        Clicked = static () => UIService.OpenModalAsync(ModalType.modal_hero_instruction).Forget(),
                        Children = [new Picture("icon_menu/info") { Size = 56 }],
                    },
                    ascensionEffectItem,
                    skillButton,
                    skillDetail,
                ],
            },
            processLevelDetail,
            levelTrack,
            heroOwnedEffectInfo,
        ];
    }

    private static HeroService Heroes => PlayerService.HeroService;

    /// <summary>Shows another hero, and closes the description of the skill.</summary>
    public void InitData(PlayerHero hero)
    {
        skillDetail.Active = false;
        heroBanner.ShowHeroBanner(hero.HeroType);
        heroNameTxt.Text = TextOf(LocalizeConstant.HERO_NAME_X, hero.HeroType);
        ReloadData(hero);
    }

    /// <summary>Updates the values of the hero that is shown.</summary>
    public void ReloadData(PlayerHero hero)
    {
        playerHero = hero;
        heroOwnedEffectInfo.TurnOffBoard();
        var config = Heroes.HeroConfigData;
        var isOwned = Heroes.IsHeroOwned(hero.HeroType);
        lockObj.Active = !isOwned;
        processLevelDetail.SetData(
            hero.Level, hero.HeroExpOwned, config.GetHeroExpRequireOfLevel(hero.Level + 1),
            hero.Level >= HeroConstant.HERO_LEVEL_MAX || Heroes.IsHeroInAscensionStatus(hero.HeroType));
        if (config.TryGetHeroDetailConfigCsv(hero.HeroType, out var detail))
        {
            levelTrack.InitData(detail.OwnedEffects, isOwned ? hero.Level : 0);
        }

        var (isActive, ascension) = config.GetActiveAscension(hero.Level);
        ascensionEffectItem.InitData(ascension, isActive);
        skillImg.Key = LoadSpriteService.LoadHeroUniqueSkillIcon(hero.HeroType);
        skillButton.Active = config.TryGetHeroSkillConfig(hero.HeroType, out var skill);
        if (skill is not null)
        {
            var isLocked = hero.Level < skill.LevelUnlock;
            skillLock.Active = skillUnlockTxt.Active = isLocked;
            skillImg.Alpha = isLocked ? 0.5f : 1;
            skillUnlockTxt.Text = Text(LocalizeConstant.LV_X, skill.LevelUnlock);
            skillDetail.InitData(hero.HeroType, hero.Level, skill);
        }
    }

    /// <summary>Plays the victory animation of the hero who is shown.</summary>
    public void Cheer() => heroBanner.Cheer();

    private void OnClickSkill()
    {
        heroOwnedEffectInfo.TurnOffBoard();
        skillDetail.Active = !skillDetail.Active;
    }

    private void OnClickOwnedEffect(Node mark, IReadOnlyList<HeroOwnedEffectLevelCsv> effects)
    {
        var level = effects[0].OwnedEffectLevel;
        heroOwnedEffectInfo.Toggle(
            level, mark, $"{Text(LocalizeConstant.LV_X, level)}: {Text(LocalizeConstant.OWNED_EFFECT)}",
            effects.Select(static row => row.Effect));
    }

    private void OnClickAscensionEffect()
    {
        var (_, ascension) = Heroes.HeroConfigData.GetActiveAscension(playerHero.Level);
        heroOwnedEffectInfo.Toggle(ascensionEffectItem, ascensionEffectItem, Text(LocalizeConstant.ASCENSION), [ascension.Effect]);
    }

    private void OnClickSkillLock(Node skillLock, int level) => heroOwnedEffectInfo.Toggle(
        skillLock, skillLock, Text(LocalizeConstant.HERO_SKILL_CAN_OBTAIN_BY_LEVEL, level));
}
