using Gameplay;
using Gameplay.Mode;

namespace Character;

/// <summary>
/// The attack of hero 102. While its skill is active, each attack also hits up to three other enemies on the same side.
/// </summary>
public sealed class Player102AttackState(HeroAttackCsv attack) : PlayerAttackState(attack)
{
    private const int ENEMY_SAME_SIDE_ATTACKED = 3;
    private bool isSkillActive;

    public override void SetCharacterBridge(CharacterBridge bridge)
    {
        base.SetCharacterBridge(bridge);
        MessengerExtension.Sub(bridge, MessageId.hero_skill_enter, hero => isSkillActive |= hero.Equals(bridge.HeroId));
        MessengerExtension.Sub(bridge, MessageId.hero_skill_exit, hero => isSkillActive &= !hero.Equals(bridge.HeroId));
    }

    protected override void Strike(CharacterBridge target, int numberShoot)
    {
        base.Strike(target, numberShoot);
        if (!isSkillActive)
        {
            return;
        }

        GameplayCamera.Shake(CameraShakeLevel.Level1);
        var damageFactor = PlayerService.HeroService.GetHeroSkillData(CharacterBridge.HeroId).SkillDamage;

        // A copy, because an enemy that dies of the hit is removed from the list during the loop.
        foreach (var enemy in ManagerModeBase.Instance!.GetOthersOnSide(target).Take(ENEMY_SAME_SIDE_ATTACKED).ToArray())
        {
            var hit = LoadDamage(enemy);
            Hit(enemy, hit with { DamageStat = hit.DamageStat * damageFactor }, numberShoot);
        }
    }
}
