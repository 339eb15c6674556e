using Character;
using Effect;

[assembly: ModalView<ModalHeroInstruction>(ModalType.modal_hero_instruction)]

namespace UI;

/// <summary>The modal that explains how heroes become stronger.</summary>
public sealed class ModalHeroInstruction : Modal
{
    private const int HeroOfSkillIcon = 106;

    protected override Node Build() => new ModalPanel(Text(LocalizeConstant.HERO_HELP))
    {
        TitleIcon = "icon_menu/hero",
        HasCloseButton = true,
        Gap = 14,
        Children =
        [
            new HelpRow(LoadSpriteService.LoadCurrencyIcon(MoneyType.exp_shard),
                LocalizeConstant.HERO_HELP_LEVEL, LocalizeConstant.HERO_HELP_LEVEL_DES),
            new HelpRow(LoadSpriteService.LoadOwnedEffectNodeIcon(EffectType.stat_change, StatType.attack),
                LocalizeConstant.HERO_HELP_GIFT, LocalizeConstant.HERO_HELP_GIFT_DES),
            new HelpRow(LoadSpriteService.LoadCurrencyIcon(MoneyType.elder_stone),
                LocalizeConstant.HERO_HELP_ASCEND, LocalizeConstant.HERO_HELP_ASCEND_DES),
            new HelpRow(LoadSpriteService.LoadHeroUniqueSkillIcon(HeroOfSkillIcon),
                LocalizeConstant.HERO_HELP_SKILL, LocalizeConstant.HERO_HELP_SKILL_DES),
        ],
    };
}
