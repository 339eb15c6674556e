using Character.Message;
using Enemy;
using Pool;
using SkiaSharp;

namespace Character;

/// <summary>A fighter as a whole: who it is, what it consists of, and how it comes and goes.</summary>
/// <remarks>Whoever brings one into battle takes it from its pool, reloads it, and only then gives it own stats.</remarks>
public sealed class CharacterBridge : Component, IPhysicsStep
{
    private const double HurtTime = 0.08;

    // Who is hit all the time would be white all the time. The hero's own blows are seen among all others.
    private const double BlowPause = 0.25;
    private const double HurtPause = 0.6;

    // How far above its head the health bar stands.
    private const float AboveHead = 0.3f;

    // Foes turn white; the hero, who is hit all the time, only lights up.
    private static readonly Tint HurtColor = new(SKColors.White, 0.75f);
    private static readonly Tint HeroHurtColor = new(SKColors.White, 0.25f);
    private readonly Action clearColor;
    private Routine hurt;
    private double lastFlash;

    public CharacterBridge() => clearColor = () => CharacterSpineBridge.Figure.Tint = default;

    public required CharacterType CharacterType { get; init; }

    /// <summary>The hero that it is, if it is one.</summary>
    public int HeroId { get; init; }

    /// <summary>The pet that it is, if it is one.</summary>
    public int PetId { get; init; }

    /// <summary>The kind of foe that it is, if it is one.</summary>
    public EnemyType EnemyType { get; init; }

    /// <summary>Whether it is one of the giants, who stand where they are put.</summary>
    public bool IsBigBoss { get; set; }

    /// <summary>The number of its present life; the next one of the same object has another.</summary>
    public int InstanceId => unchecked((int)Life);

    public CharacterStatsBridge CharacterStatsBridge => field ??= Object.Get<CharacterStatsBridge>()!;

    public CharacterSpineBridge CharacterSpineBridge => field ??= Object.Get<CharacterSpineBridge>()!;

    public CharacterDamageBridge CharacterDamageBridge => field ??= Object.Get<CharacterDamageBridge>()!;

    public CharacterStateController CharacterStateController => field ??= Object.Get<CharacterStateController>()!;

    public CharacterBehaviour CharacterBehaviour => field ??= Object.Get<CharacterBehaviour>()!;

    public CharacterEffectBridge CharacterEffectBridge => field ??= Object.Get<CharacterEffectBridge>()!;

    /// <summary>How much farther than usual its body reaches, and can be reached.</summary>
    public float Breadth => CharacterSpineBridge.Breadth * Object.Scale.X;

    /// <summary>Where blows and shots meet it.</summary>
    public Vector2 ShouldBeHitPos => Vector2.Transform(CharacterSpineBridge.HitPoint, Object.WorldMatrix);

    /// <summary>Where the numbers of its wounds appear.</summary>
    public Vector2 ShowHealthTxtPos =>
        Vector2.Transform(new Vector2(0, -CharacterSpineBridge.Height - AboveHead), Object.WorldMatrix);

    /// <summary>Makes it as new, wherever it stands.</summary>
    public void ReloadData()
    {
        hurt.Stop();
        lastFlash = double.NegativeInfinity;
        CharacterSpineBridge.InitData();

        // The old effects take back what they gave before there is anything new.
        CharacterEffectBridge.RemoveAllEffect();
        CharacterStatsBridge.InitStats();
        CharacterBehaviour.InitData();
        CharacterDamageBridge.InitData();
        CharacterStateController.InitData();
    }

    /// <summary>Gives it back to its pool.</summary>
    public void DeSpawnCharacter() => SingleBehaviour.Of<PoolService>().DeSpawn(Object);

    /// <summary>Freezes it until it may act again.</summary>
    public void StopAction() => CharacterStateController.CharacterActions.Freeze = true;

    public void ActiveAction() => CharacterStateController.CharacterActions.Freeze = false;

    /// <summary>Lets hits land without an effect.</summary>
    public void SetImmortal(bool isImmortal) => CharacterDamageBridge.IsImmortal = isImmortal;

    /// <summary>Lets it rest after a fight that is decided; who has won is glad.</summary>
    public void EndFight(bool hasWon)
    {
        CharacterBehaviour.IsResting = true;
        CharacterSpineBridge.IsGlad = hasWon;
        if (CharacterStateController.CurrentState.CharacterStateType == CharacterStateType.Idle)
        {
            CharacterSpineBridge.PlayIdle();
        }
    }

    /// <summary>Turns it to the left or to the right.</summary>
    public void SetFlipX(bool isFlip) => CharacterSpineBridge.Figure.FacesLeft = isFlip;

    /// <summary>Shudders for a moment, and flashes if it has not just done so.</summary>
    /// <param name="isBlow">Whether the hero's own weapon struck it.</param>
    public void GetHurtColor(bool isBlow)
    {
        CharacterSpineBridge.PlayHurt();
        if (Clock.Time - lastFlash >= (isBlow ? BlowPause : HurtPause))
        {
            lastFlash = Clock.Time;
            CharacterSpineBridge.Figure.Tint = CharacterType == CharacterType.Player ? HeroHurtColor : HurtColor;
            hurt = After(HurtTime, clearColor);
        }
    }

    void IPhysicsStep.PhysicsStep()
    {
        if (CharacterBehaviour.IsResting)
        {
            CharacterStateController.CharacterActions.Rest();
        }
        else
        {
            CharacterBehaviour.CalculateAction(Clock.Step);
        }

        CharacterStateController.Step(Clock.Step);
        CharacterEffectBridge.Step(Clock.Step);
    }

    protected override void Created() => WorldMessenger.Sub<DeSpawnAllCharacter>(DeSpawnCharacter).AddTo(this);

    // What its effects gave to others must not outlast it.
    protected override void Disabled() => CharacterEffectBridge.RemoveAllEffect();
}
