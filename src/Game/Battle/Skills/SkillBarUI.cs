using Tracking;
using UnlockFeature;
using UnlockFeature.Message;

namespace Skill;

/// <summary>The skill bar: the equipped skills, and the button that switches automatic casting on and off.</summary>
public sealed class SkillBarUI : Row
{
    private readonly BaseButtonUI autoSkillBtn = new(ButtonStyle.Blue)
    {
        Width = 118,
        Height = 112,
        Padding = (14, 6, 14, 16),
        Children =
        [
            new Label(Text(LocalizeConstant.AUTO), TextStyle.Button with { LineHeight = 1.1f })
            {
                Align = TextAlign.Center,
                Wraps = true,
                MaxLines = 2,
            },
        ],
    };

    public SkillBarUI()
    {
        Gap = 13;
        Children =
        [
            autoSkillBtn,
            .. Enumerable.Range(1, PlayerSkillCollection.SLOT_MAX).Select(static slot => new UISkillElement(slot)),
        ];
    }

    private static SkillService SkillService => PlayerService.SkillService;

    private static UnlockFeatureService Features => Singleton.Of<UnlockFeatureService>();

    protected override void Created()
    {
        autoSkillBtn.Clicked = OnClickAutoSkill;
        WorldMessenger.Sub<UnlockNewFeatureMessage>(InitAutoSkill).AddTo(this);
        InitAutoSkill();
    }

    private void InitAutoSkill()
    {
        // The whole bar is hidden until skills are unlocked, which leaves more room for the battle.
        Visible = Features.IsUnlocked(FeatureType.skill);
        autoSkillBtn.SetSprite(SkillService.GetAutoSkill() && Features.IsUnlocked(FeatureType.auto_skill));
    }

    private void OnClickAutoSkill()
    {
        var feature = Features.GetUnlockFeatureData(FeatureType.auto_skill);
        if (!feature.IsUnlocked)
        {
            UIService.ShowToastNotification(feature.UnlockLocalizedMessage);
            return;
        }

        SkillService.OnChangeAutoSkill(!SkillService.GetAutoSkill());
        InitAutoSkill();
        if (SkillService.GetAutoSkill())
        {
            FirebaseButtonClickTracker.LogAutoSkill(PlayerService.CampaignService.GetCurrentStage());
        }
    }
}
