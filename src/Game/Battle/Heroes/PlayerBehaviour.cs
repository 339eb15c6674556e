using Effect;
using Gameplay.Mode;
using Player;

namespace Character;

/// <summary>The AI of the hero: dashes at the nearest enemy and attacks it. Without an enemy, it walks on.</summary>
public class PlayerBehaviour : CharacterBehaviour
{
    private const float FindEnemyInterval = 0.25f;

    // The camera shifts toward an enemy that is farther away than this distance from the hero.
    private const float MinFocusDistance = 0.8f;

    // The maximum distance by which the camera shifts.
    private const float MaxFocusOffset = 1.5f;

    // The hero dashes only if an enemy is at least this far out of reach. Otherwise it walks.
    private const float MinDashDistance = 0.8f;
    private float timerFindEnemy;

    // The enemy toward which the camera shifts, and its InstanceId.
    private CharacterBridge? watchedEnemy;
    private int watchedEnemyId;

    /// <summary>The point that the camera follows: the hero, shifted toward an enemy that is far away.</summary>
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

    private void UpdateFocus()
    {
        // The hero already aims at its next target while the last shot is on its way. The camera waits until that shot has
        // landed.
        if (watchedEnemy?.InstanceId != watchedEnemyId || watchedEnemy.CharacterStatsBridge.IsDead() || !IsDeadOrDying(watchedEnemy))
        {
            (watchedEnemy, watchedEnemyId) = (Enemy, Enemy?.InstanceId ?? 0);
        }

        var distance = watchedEnemy is { } enemy ? enemy.Object.Position.X - Object.Position.X : 0;
        var offset = MathF.Max(0, MathF.Abs(distance) - MinFocusDistance) / 2;
        CameraTarget.Position = new Vector2(MathF.CopySign(MathF.Min(offset, MaxFocusOffset), distance), 0);
    }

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
