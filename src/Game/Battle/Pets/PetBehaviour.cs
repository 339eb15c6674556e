using Gameplay.Mode;

namespace Character;

/// <summary>The AI of a pet. It stays beside the hero, and shoots at enemies within the hero's range.</summary>
/// <param name="height">How high the pet flies, in units of the world.</param>
public sealed class PetBehaviour(float height) : CharacterBehaviour
{
    private const float FindEnemyInterval = 0.1f;
    private const float TimeBeforeFirstTarget = 1;
    private const float FollowDelay = 0.5f;

    // At a shorter distance to its position, the pet glides there without its running animation.
    private const float MinRunDistance = 0.3f;

    // Flying pets are a little farther from the viewer than the hero. The enemies behind the hero would hide a walking pet
    // there, so it stands in front of all fighters, between the hero and those enemies.
    private readonly (float DistanceBehindHero, float Depth) place = height > 0 ? (1.7f, -0.6f) : (1.4f, 1.4f);
    private float timerFindEnemy;

    private PetSpineBridge Spine => (PetSpineBridge)CharacterBridge.CharacterSpineBridge;

    private CharacterActions Actions => CharacterBridge.CharacterStateController.CharacterActions;

    public override void InitData()
    {
        base.InitData();
        timerFindEnemy = TimeBeforeFirstTarget;
        Spine.SetRunning(false);
        Object.Depth = place.Depth;
    }

    /// <summary>Moves the pet to its position beside a hero at once.</summary>
    public void StandBeside(CharacterBridge hero) => Object.Position = GetPositionBeside(hero);

    public override void CalculateAction(float dt)
    {
        Actions.Attack = false;
        if (ManagerModeBase.Instance?.Player is not { } hero || hero.CharacterStatsBridge.IsDead())
        {
            return;
        }

        CharacterBridge.SetFlipX(hero.CharacterSpineBridge.Figure.FacesLeft);
        var position = GetPositionBeside(hero);
        Spine.SetRunning(Vector2.Distance(position, Object.Position) > MinRunDistance);
        Object.Follow(position, dt, FollowDelay);
        timerFindEnemy -= dt;
        if (timerFindEnemy <= 0 || (Enemy is { } target && IsDeadOrDying(target)))
        {
            timerFindEnemy = FindEnemyInterval;
            TargetNearestEnemy();
        }

        Actions.Attack = Enemy is { } enemy &&
            hero.CharacterBehaviour.CheckIfInRange(enemy, hero.CharacterBehaviour.AttackDistance);
    }

    public override float GetBaseMoveSpeed() => 0;

    protected override void Created() => MessengerExtension.Sub(this, MessageId.player_move, isMoving =>
    {
        // The pet breaks off its attack when the hero stops walking.
        if (!(bool)isMoving)
        {
            CharacterBridge.CharacterStateController.EnqueueTransition(CharacterStateType.Idle);
        }
    });

    private Vector2 GetPositionBeside(CharacterBridge hero) => hero.Object.Position +
        new Vector2(hero.CharacterSpineBridge.Figure.FacesLeft ? place.DistanceBehindHero : -place.DistanceBehindHero, -height);
}
