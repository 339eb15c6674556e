using Gameplay.Message;
using Player.Message;

namespace Skill;

/// <summary>Renders the pictures of skills before they are cast for the first time.</summary>
public sealed class SkillPictures : Component
{
    protected override void Created()
    {
        MessengerExtension.Sub(this, MessageId.skill_equipped, slot => PrepareSkill(((EquipSkillMessage)slot).SkillId));
        WorldMessenger.Sub<ChangeHeroMessage>(PrepareHero).AddTo(this);
        WorldMessenger.Sub<EnterGameMode>(PrepareEquippedSkills).AddTo(this);
    }

    private static void PrepareEquippedSkills()
    {
        PrepareHero();
        foreach (var skill in PlayerService.SkillService.Skills.EquippedIds)
        {
            PrepareSkill(skill);
        }
    }

    private static void PrepareHero() => PreparePictures($"skills/hero_{PlayerService.HeroService.GetHeroUsing()}_");

    private static void PrepareSkill(int skillId) => PreparePictures($"skills/skill_{skillId}_");

    private static void PreparePictures(string prefix)
    {
        var pictures = Game.Pictures;
        pictures.Preload(
            pictures.Keys.Where(key => key.StartsWith(prefix, StringComparison.Ordinal)).SelectMany(static key => new Figure(key).Sprites),
            Game.World.Camera.UnitSize / Figure.UnitsPerWorldUnit).Forget();
    }
}
