using Character;
using Effect;

[assembly: ModalView<ModalHeroInstruction>(ModalType.modal_hero_instruction)]

namespace UI;

/// <summary>Tells how heroes grow.</summary>
public sealed class ModalHeroInstruction : Modal
{
    private const int HeroWithFinestIcon = 106;

    private static readonly TextStyle Heading = TextStyle.Button with { Color = Palette.Gold };

    protected override Node Build() => new ModalPanel(Text(LocalizeConstant.HERO_HELP))
    {
        HasClose = true,
        Gap = 14,
        Children =
        [
            Line(LoadSpriteService.LoadCurrencyIcon(MoneyType.exp_shard),
                LocalizeConstant.HERO_HELP_LEVEL, LocalizeConstant.HERO_HELP_LEVEL_DES),
            Line(LoadSpriteService.LoadOwnedEffectNodeIcon(EffectType.stat_change, StatType.attack),
                LocalizeConstant.HERO_HELP_GIFT, LocalizeConstant.HERO_HELP_GIFT_DES),
            Line(LoadSpriteService.LoadCurrencyIcon(MoneyType.elder_stone),
                LocalizeConstant.HERO_HELP_ASCEND, LocalizeConstant.HERO_HELP_ASCEND_DES),
            Line(LoadSpriteService.LoadHeroUniqueSkillIcon(HeroWithFinestIcon),
                LocalizeConstant.HERO_HELP_SKILL, LocalizeConstant.HERO_HELP_SKILL_DES),
        ],
    };

    private static Row Line(string icon, string title, string content) => new()
    {
        MinHeight = 236,
        Padding = (24, 24, 24, 30),
        Gap = 32,
        Background = "ui/row",
        Children =
        [
            new Box
            {
                Size = 170,
                Align = Anchor.Middle,
                Background = "ui/well",
                Children = [new Picture(icon) { Size = 122 }],
            },
            new Column
            {
                Grow = 1,
                Gap = 8,
                Children = [new Label(Text(title), Heading), new Label(Text(content), TextStyle.Body with { Size = 31 }) { Wraps = true }],
            },
        ],
    };
}
