using Player;

namespace UI;

/// <summary>The name, description and cooldown of a hero's own skill.</summary>
public sealed class HeroSkillItemUI : Row
{
    private readonly Picture iconSkill = new() { Anchor = Anchor.Fill };
    private readonly Label nameSkill = new(TextStyle.Strong with { Size = 33, Color = Palette.Gold }) { Grow = 1 };
    private readonly Label descriptionTxt = new(TextStyle.Body) { Wraps = true, MaxLines = 3 };
    private readonly Label cooldownTxt = new(TextStyle.Secondary with { Color = Palette.Gold });
    private readonly BaseButtonUI lockBtn = new()
    {
        Anchor = Anchor.BottomRight,
        Offset = new Vector2(10, 10),
        Children = [new Picture("icon_menu/lock") { Size = 56 }],
    };

    /// <param name="clickSkillLock">Called with the lock that was clicked and the level that unlocks the skill.</param>
    public HeroSkillItemUI(Action<Node, int> clickSkillLock)
    {
        CornerRadius = 26;
        Fill = Palette.Inset.WithAlpha(240);
        Padding = (22, 14, 24, 16);
        Gap = 24;
        Touchable = true;
        lockBtn.Clicked = () => clickSkillLock(lockBtn, LevelUnlock);
        Children =
        [
            new Box { Size = 112, Children = [iconSkill, lockBtn] },
            new Column
            {
                Grow = 1,
                Gap = 4,
                Children = [new Row { Gap = 16, Children = [nameSkill, cooldownTxt] }, descriptionTxt],
            },
        ];
    }

    private int LevelUnlock { get; set; }

    public void InitData(int heroId, int heroLevel, HeroSkillConfigCsv skill)
    {
        var heroes = PlayerService.HeroService;
        LevelUnlock = skill.LevelUnlock;
        iconSkill.Key = LoadSpriteService.LoadHeroUniqueSkillIcon(heroId);
        nameSkill.Text = heroes.GetHeroSkillName(heroId);
        descriptionTxt.Text = heroes.GetHeroSkillDescription(heroId, heroLevel);
        cooldownTxt.Text = $"{Text(LocalizeConstant.COOLDOWN)}: {skill.SkillCooldown:0.##} {Text(LocalizeConstant.UNIT_SECOND)}";
        lockBtn.Active = heroLevel < skill.LevelUnlock;
    }
}
