using Character;
using Character.UI;
using Effect;
using Gameplay.Mode;

namespace Enemy;

/// <summary>The AI of an enemy. It approaches the hero as far as other enemies leave room, and then attacks.</summary>
public class EnemyBehaviour : CharacterBehaviour
{
    private const float BossScale = 1.35f;

    // Enemies approach the hero up to these shares of their attack range.
    private const float MeleeDistanceShare = 0.65f;
    private const float ShooterDistanceShare = 0.8f;

    // The maximum distance that an enemy keeps to the one in front of it, in units of the world.
    private const float MaxQueueGap = 1;

    /// <summary>Whether this is a boss, with other stats and size. Set it before ReloadData.</summary>
    public bool IsBoss { get; set; }

    /// <summary>Factor on the usual walking speed of this kind of enemy. Set it before ReloadData.</summary>
    public float SpeedFactor { get; set; } = 1;

    /// <summary>The base stats of this kind of enemy.</summary>
    public EnemyStatsBaseData BaseData => field ??=
        Singleton.Of<LoadResourceService>().LoadCsv<EnemyBaseStatData>().GetEnemyBaseStats(CharacterBridge.EnemyType);

    public override void InitData()
    {
        base.InitData();
        CharacterBridge.CharacterStateController.FirstState =
            CharacterBridge.IsBigBoss ? CharacterStateType.Spawn : CharacterStateType.Appear;
        Object.Scale = new Vector2(IsBoss ? BossScale : 1);
        Object.Get<UiHealthBar>()?.IsOn = true;
        SetAttackDistance(
            PlayerService.EffectService.GetCharacterAttackDistance(EffectTarget.enemy, BaseData.AttackDistance));
    }

    public override void CalculateAction(float dt)
    {
        Enemy ??= ManagerModeBase.Instance?.Player;
        if (Enemy is not { } hero || hero.CharacterStatsBridge.IsDead())
        {
            return;
        }

        var controller = CharacterBridge.CharacterStateController;
        var direction = hero.Object.Position.X < Object.Position.X ? -1 : 1;
        var approachDistance = AttackDistance * (BaseData.Bullet.Length > 0 ? ShooterDistanceShare : MeleeDistanceShare);
        var isInRange = CheckIfInRange(hero, AttackDistance);
        var hasArrived = CharacterBridge.IsBigBoss || CheckIfInRange(hero, approachDistance) ||
            (isInRange && IsBehindAnother(hero, direction, AttackDistance - approachDistance));
        controller.CharacterActions.Movement = hasArrived ? 0 : direction;
        controller.CharacterActions.Attack = hasArrived && isInRange;
        if (controller.CurrentState.CanTurn)
        {
            CharacterBridge.SetFlipX(direction < 0);
        }
    }

    public override float GetBaseMoveSpeed() =>
        PlayerService.EffectService.GetCharacterMoveSpeed(EffectTarget.enemy, BaseData.MoveSpeed * SpeedFactor);

    // Only enemies that already reach the hero block others. The distance between them shrinks with their number, so that
    // all enemies on one side get within reach.
    private bool IsBehindAnother(CharacterBridge hero, int direction, float spaceForQueue)
    {
        var (closest, enemiesOnSide) = (float.PositiveInfinity, 0);
        foreach (var other in ManagerModeBase.Instance!.AliveEnemies.Values)
        {
            var distanceAhead = (other.Object.Position.X - Object.Position.X) * direction;
            if (other == CharacterBridge || (hero.Object.Position.X - other.Object.Position.X) * direction <= 0)
            {
                continue;
            }

            enemiesOnSide++;
            if ((distanceAhead > 0 || (distanceAhead == 0 && other.InstanceId < CharacterBridge.InstanceId)) &&
                other.CharacterBehaviour.CheckIfInRange(hero, other.CharacterBehaviour.AttackDistance))
            {
                closest = MathF.Min(closest, distanceAhead);
            }
        }

        return closest < MathF.Min(MaxQueueGap, spaceForQueue / enemiesOnSide);
    }
}
