/*
 * Shows what a skill does and how long its cooldown is. The constructor builds the layout with
 * both value labels still empty; LoadData then fills them from the SkillService and can be called
 * again whenever the values may have changed.
 */
using System.Globalization;
using Owned;

namespace Skill;

/// <summary>The section with the description of a skill at its present level, and its cooldown.</summary>
public sealed class SkillDescriptionSection : DetailSection
{
    private readonly int skillId;
    private readonly Label descriptionTxt = new(TextStyle.Body with { Size = 32 }) { Wraps = true };
    private readonly Label countDownTxt = new(TextStyle.Strong) { Color = Palette.Gold };

    public SkillDescriptionSection(int skillId)
        : base(LocalizeConstant.WHAT_IT_DOES)
    {
        // Only the id is kept, so each LoadData asks the service for the present values.
        this.skillId = skillId;
        Add(new Column
        {
            Background = "ui/row",
            Padding = (30, 18, 30, 26),
            Gap = 14,
            Children =
            [
                descriptionTxt,
                new Row
                {
                    Gap = 12,
                    Children =
                    [
                        new Picture("icon_menu/clock") { Size = 46 },
                        new Label(TextStyle.Secondary with { Size = 30 })
                        {
                            Text = Text(LocalizeConstant.COOLDOWN),
                        },
                        countDownTxt,
                    ],
                },
            ],
        });
    }

    public override void LoadData()
    {
        var skills = PlayerService.SkillService;
        descriptionTxt.Text = skills.GetSkillDescription(skillId);
        // Prints at most two decimals and drops trailing zeros, with the decimal separator of the
        // player's culture: 8 gives "8", and 7.5 gives "7.5" or "7,5", followed by the unit.
        countDownTxt.Text = string.Create(
            CultureInfo.CurrentCulture,
            $"{skills.GetCooldownTime(skillId):0.##} {Text(LocalizeConstant.UNIT_SECOND)}");
    }
}
