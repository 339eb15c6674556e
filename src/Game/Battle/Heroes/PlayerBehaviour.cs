using Effect;
using Gameplay.Mode;
using Player;

namespace Character;

/// <summary>The AI of the hero: dashes at the nearest enemy and attacks it. Without an enemy, it walks on.</summary>
public class PlayerBehaviour : CharacterBehaviour
{
    private const float FindEnemyInterval = 0.25f;

    // The camera shifts toward enemies that are farther away than this distance from the hero.
    private const float MinFocusDistance = 0.8f;

    // The maximum distance by which the camera shifts.
    private const float MaxFocusOffset = 1.5f;

    // The maximum distance between the middle of the view and the enemy that is hit next.
    private const float MaxTargetOffset = 2.5f;

    // The hero dashes only if an enemy is at least this far out of reach. Otherwise it walks.
    private const float MinDashDistance = 0.8f;
    private float timerFindEnemy;

    /// <summary>The point that the camera follows: the hero, shifted toward enemies that are far away.</summary>
    public SceneObject CameraTarget { get; } = new("Focus");

    /// <summary>The maximum distance from which the hero dashes at an enemy.</summary>
    public float DashDistance { get; private set; }

    /// <summary>Speed of a dash in units of the world per second.</summary>
    public float DashSpeed { get; private set; }

    /// <summary>Whether the hero has reached the current wave. After a won wave, it walks faster until then.</summary>
    public bool InWave { get; set; }

    private static HeroConfigData Config => Singleton.Of<LoadResourceService>().LoadCsv<HeroConfigData>();

    private HeroBaseStatsCsv BaseStats => Config.GetHeroBaseStats(CharacterBridge.HeroId);

    public override void InitData()
    {
        base.InitData();
        LoadData();
    }

    public override void CalculateAction(float dt)
    {
        timerFindEnemy -= dt;
        if (timerFindEnemy <= 0 || Enemy is { } target && IsDeadOrDying(target))
        {
            FindEnemy();
        }

        var actions = CharacterBridge.CharacterStateController.CharacterActions;
        var isInRange = CheckIfCurrentEnemyInRange();
        actions.Attack = isInRange && !actions.Skill;
        actions.CanDash = !actions.Skill && Enemy is { } enemy && CheckIfInRange(enemy, DashDistance) &&
            !CheckIfInRange(enemy, AttackDistance + MinDashDistance);
        actions.Movement = isInRange ? 0 : EstimateMovementTarget(actions.Movement);
        if (actions.Attack && !InWave)
        {
            InWave = true;
            CharacterBridge.CharacterStateController.ReloadMoveSpeed(passStage: false);
        }

        UpdateFocus();
        if (CharacterBridge.CharacterStateController.CurrentState.CanTurn)
        {
            FlipX();
        }
    }

    /// <summary>Targets the nearest enemy that isn't dead or about to die.</summary>
    public void FindEnemy()
    {
        timerFindEnemy = FindEnemyInterval;
        TargetNearestEnemy();
    }

    /// <summary>Turns the hero toward its target, or in its walking direction if it has none.</summary>
    public void FlipX()
    {
        var distance = Enemy is { } target
            ? target.Object.Position.X - Object.Position.X
            : CharacterBridge.CharacterStateController.CharacterActions.Movement;
        if (distance != 0)
        {
            CharacterBridge.SetFlipX(distance < 0);
        }
    }

    // The tables contain the hero's speeds in units per 50 seconds.
    public override float GetBaseMoveSpeed() =>
        PlayerService.EffectService.GetCharacterMoveSpeed(EffectTarget.hero, BaseStats.MoveSpeed * Clock.StepSeconds);

    protected override void Created()
    {
        Object.Add(CameraTarget);
        MessengerExtension.Sub(this, MessageId.effect_passive_changed, _ => LoadData());
    }

    private void LoadData()
    {
        SetAttackDistance(
            PlayerService.EffectService.GetCharacterAttackDistance(EffectTarget.hero, BaseStats.AttackDistance));
        DashDistance = Config.Common.DashDistance;
        DashSpeed = Config.Common.DashSpeed * Clock.StepSeconds;
    }

    // The camera looks at the middle between the enemies on both sides who fight with the hero. If there is no room for all
    // of them, it shows the one that is hit next.
    private void UpdateFocus()
    {
        var (left, right, hitNext) = (0f, 0f, Enemy);
        if (ManagerModeBase.Instance is { } mode)
        {
            foreach (var enemy in mode.AliveEnemies.Values)
            {
                // The hero already aims at its next target while the last shot at this one is on its way.
                var isDying = enemy.CharacterDamageBridge.IsPredictDead();
                hitNext = isDying ? enemy : hitNext;
                if (isDying || enemy == Enemy || enemy.CharacterBehaviour.CheckIfCurrentEnemyInRange())
                {
                    var distance = enemy.Object.Position.X - Object.Position.X;
                    (left, right) = (MathF.Min(left, distance), MathF.Max(right, distance));
                }
            }
        }

        var offset = GetFocusOffset(right) - GetFocusOffset(-left);
        if (hitNext is not null)
        {
            var distance = hitNext.Object.Position.X - Object.Position.X;
            offset = Math.Clamp(offset, distance - MaxTargetOffset, distance + MaxTargetOffset);
        }

        CameraTarget.Position = new Vector2(Math.Clamp(offset, -MaxFocusOffset, MaxFocusOffset), 0);
    }

    private static float GetFocusOffset(float distance) => Math.Clamp((distance - MinFocusDistance) / 2, 0, MaxFocusOffset);

    private int EstimateMovementTarget(int movement)
    {
        var x = Object.Position.X;
        if (Enemy is { } target)
        {
            return target.Object.Position.X < x ? -1 : 1;
        }

        // On a road with ends, the hero walks back and forth.
        return ManagerModeBase.Instance is { RoadEnds: var (left, right) }
            ? x <= left ? 1 : x >= right ? -1 : movement == 0 ? 1 : movement
            : 1;
    }
}
