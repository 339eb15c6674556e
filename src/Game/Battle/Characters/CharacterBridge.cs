using Character.Message;
using Enemy;
using Pool;
using SkiaSharp;

namespace Character;

/// <summary>The root component of a fighter: its identity, its parts, and how it is spawned and removed.</summary>
/// <remarks>To spawn one, take it from its pool, call <see cref="ReloadData"/>, and then set its own stats.</remarks>
public sealed class CharacterBridge : Component, IPhysicsStep
{
    private const double FlashTime = 0.08;

    // Minimum seconds between two flashes. A fighter that is hit all the time would otherwise stay white. Hits of the
    // hero's normal attack flash more often, so that they stand out.
    private const double HeroAttackFlashInterval = 0.25;
    private const double FlashInterval = 0.6;

    // Distance between the head and the damage numbers.
    private const float DistanceAboveHead = 0.3f;

    // Enemies turn white. The hero only lights up a little, because hits on the hero are so frequent.
    private static readonly Tint HurtColor = new(SKColors.White, 0.75f);
    private static readonly Tint HeroHurtColor = new(SKColors.White, 0.25f);
    private readonly Action clearColor;
    private Coroutine flash;
    private double lastFlashTime;

    public CharacterBridge() => clearColor = () => CharacterSpineBridge.Figure.Tint = default;

    public required CharacterType CharacterType { get; init; }

    /// <summary>The hero's id, or 0 if this is no hero.</summary>
    public int HeroId { get; init; }

    /// <summary>The pet's id, or 0 if this is no pet.</summary>
    public int PetId { get; init; }

    /// <summary>The kind of enemy, if this is one.</summary>
    public EnemyType EnemyType { get; init; }

    /// <summary>Whether this is a big boss, which never walks.</summary>
    public bool IsBigBoss { get; set; }

    /// <summary>Identifies one spawn of this pooled object. The next spawn has another id.</summary>
    public int InstanceId => unchecked((int)ActivationId);

    public CharacterStatsBridge CharacterStatsBridge => field ??= Object.Get<CharacterStatsBridge>()!;

    public CharacterSpineBridge CharacterSpineBridge => field ??= Object.Get<CharacterSpineBridge>()!;

    public CharacterDamageBridge CharacterDamageBridge => field ??= Object.Get<CharacterDamageBridge>()!;

    public CharacterStateController CharacterStateController => field ??= Object.Get<CharacterStateController>()!;

    public CharacterBehaviour CharacterBehaviour => field ??= Object.Get<CharacterBehaviour>()!;

    public CharacterEffectBridge CharacterEffectBridge => field ??= Object.Get<CharacterEffectBridge>()!;

    /// <summary>How far a large body extends to each side beyond the usual width, in units of the world.</summary>
    public float ExtraReach => CharacterSpineBridge.ExtraReach * Object.Scale.X;

    /// <summary>The point in the world at which hits land.</summary>
    public Vector2 HitPosition => Vector2.Transform(CharacterSpineBridge.HitPoint, Object.WorldMatrix);

    /// <summary>The point in the world at which damage numbers appear.</summary>
    public Vector2 DamageNumberPosition =>
        Vector2.Transform(new Vector2(0, -CharacterSpineBridge.Height - DistanceAboveHead), Object.WorldMatrix);

    /// <summary>Resets the fighter for a new spawn. Its position stays.</summary>
    public void ReloadData()
    {
        flash.Stop();
        lastFlashTime = double.NegativeInfinity;
        CharacterSpineBridge.InitData();

        // Timed effects end before the stats are reset, so that they undo their changes in the old stats.
        CharacterEffectBridge.RemoveAllEffect();
        CharacterStatsBridge.InitStats();
        CharacterBehaviour.InitData();
        CharacterDamageBridge.InitData();
        CharacterStateController.InitData();
    }

    public void DeSpawnCharacter() => SingleBehaviour.Of<PoolService>().DeSpawn(Object);

    /// <summary>Freezes the fighter until <see cref="ActiveAction"/> is called, even if several skills froze it.</summary>
    public void StopAction() => CharacterStateController.CharacterActions.Freeze = true;

    public void ActiveAction() => CharacterStateController.CharacterActions.Freeze = false;

    /// <summary>Sets whether the fighter takes no damage. Hits still land.</summary>
    public void SetImmortal(bool isImmortal) => CharacterDamageBridge.IsImmortal = isImmortal;

    /// <summary>Stops the fighter from acting, as the fight is decided. A winner plays its victory animation.</summary>
    public void EndFight(bool hasWon)
    {
        CharacterBehaviour.IsFightOver = true;
        CharacterSpineBridge.HasWon = hasWon;
        if (CharacterStateController.CurrentState.CharacterStateType == CharacterStateType.Idle)
        {
            CharacterSpineBridge.PlayIdle();
        }
    }

    /// <summary>Turns the fighter to the left or to the right.</summary>
    public void SetFlipX(bool isFlip) => CharacterSpineBridge.Figure.FacesLeft = isFlip;

    /// <summary>Plays the hurt animation, and flashes unless the last flash was a moment ago.</summary>
    /// <param name="isHeroAttack">Whether the hit came from the hero's normal attack.</param>
    public void GetHurtColor(bool isHeroAttack)
    {
        CharacterSpineBridge.PlayHurt();
        if (Clock.Time - lastFlashTime >= (isHeroAttack ? HeroAttackFlashInterval : FlashInterval))
        {
            lastFlashTime = Clock.Time;
            CharacterSpineBridge.Figure.Tint = CharacterType == CharacterType.Player ? HeroHurtColor : HurtColor;
            flash = After(FlashTime, clearColor);
        }
    }

    void IPhysicsStep.PhysicsStep()
    {
        if (CharacterBehaviour.IsFightOver)
        {
            CharacterStateController.CharacterActions.Clear();
        }
        else
        {
            CharacterBehaviour.CalculateAction(Clock.StepSeconds);
        }

        CharacterStateController.Step(Clock.StepSeconds);
        CharacterEffectBridge.Step(Clock.StepSeconds);
    }

    protected override void Created() => WorldMessenger.Sub<DeSpawnAllCharacter>(DeSpawnCharacter).AddTo(this);

    // Some effects change more than this fighter, such as the campaign's gold. They have to end when it is removed.
    protected override void Disabled() => CharacterEffectBridge.RemoveAllEffect();
}
