using Gameplay;

namespace Character;

/// <summary>Plays the motions of a fighter, tells its state of their events, and shows what belongs to them.</summary>
/// <param name="visual">Its figure.</param>
/// <param name="cues">What is seen of its motions.</param>
/// <param name="always">A motion that is laid over all others; empty for none.</param>
public class CharacterSpineBridge(FigureVisual visual, BattleCueCsv[] cues, string always = "") : CharacterPart
{
    /// <summary>The event of a motion at which its blow falls.</summary>
    public const string AttackEvent = "attack";

    /// <summary>The events of a hero's own skill. What each means only its hero knows.</summary>
    public const string SkillEvent = "skill";

    /// <inheritdoc cref="SkillEvent"/>
    public const string Skill1Event = "skill1";

    /// <inheritdoc cref="SkillEvent"/>
    public const string Skill2Event = "skill2";
    private const int HurtTrack = 2;
    private const int AlwaysTrack = 3;

    // Below the middle: heads are large, and faces should be seen.
    private const float Body = 0.4f;
    private const float UsualBreadth = 0.85f;

    // More than anybody has, so that nobody has to put the names together anew.
    private static readonly string[] Attacks = [.. Enumerable.Range(1, 9).Select(static number => $"attack{number}")];

    private readonly int attacks = Array.FindIndex(Attacks, name => !visual.Figure.Has(name));

    public Figure Figure => visual.Figure;

    /// <summary>Where blows meet it, in its own space. It stays there whatever the figure does.</summary>
    public Vector2 HitPoint { get; private set; }

    /// <summary>Whether it jumps for joy instead of standing.</summary>
    public bool IsGlad { get; set; }

    /// <summary>How high it is, in its own space.</summary>
    public float Height { get; private set; }

    /// <summary>How much farther than usual its body reaches from its middle, in its own space.</summary>
    public float Breadth { get; private set; }

    /// <summary>Where its shots start, in the scene.</summary>
    public Vector2 Muzzle => visual.Point("muzzle");

    /// <summary>Goes behind all who still fight: who has fallen hides nobody.</summary>
    public void StepBack() => visual.Layer = WorldLayer.Back;

    /// <summary>Begins a life with the pose of the drawing.</summary>
    public virtual void InitData()
    {
        visual.Layer = WorldLayer.Actors;
        IsGlad = false;
        Figure.Reset();
        Figure.Play(always, track: AlwaysTrack);
    }

    /// <summary>Plays a motion of the body from its beginning.</summary>
    /// <param name="motion">Its name.</param>
    /// <param name="speed">How fast all of the figure runs from now on.</param>
    public MotionRun Play(string motion, float speed = 1)
    {
        Figure.Speed = speed;
        return Figure.Play(motion);
    }

    public virtual void PlayIdle() => Keep(IsGlad ? "victory" : "idle");

    public virtual void PlayRun() => Keep("run");

    public virtual void PlayDash() => Keep("dash");

    /// <summary>How many ways it has to strike.</summary>
    public virtual int GetTotalAttack() => attacks;

    /// <summary>Strikes in one of its ways, from 0 on.</summary>
    public virtual MotionRun PlayAttackByIndex(int indexAttack, float speed) => Play(Attacks[indexAttack], speed);

    /// <summary>Shudders, whatever else it does.</summary>
    public void PlayHurt() => Figure.Play("hurt", track: HurtTrack);

    /// <summary>Goes on with a motion of the body, or begins it.</summary>
    protected void Keep(string motion)
    {
        Figure.Speed = 1;
        if (!Figure.Shows(motion))
        {
            Figure.Play(motion);
        }
    }

    protected override void Created()
    {
        var shape = Figure.Shape;
        Height = -shape.Top / Figure.PerUnit;
        Breadth = MathF.Max(0, (shape.Width / 2 / Figure.PerUnit) - UsualBreadth);
        HitPoint = new Vector2(0, shape.Bottom - (shape.Height * Body)) / Figure.PerUnit;
        Figure.EventRaised += OnEvent;
    }

    private void OnEvent(MotionRun run, string name)
    {
        foreach (var cue in cues)
        {
            if (cue.Event == name && (cue.Motion.Length == 0 || Figure.Shows(cue.Motion)))
            {
                Show(cue);
            }
        }

        CharacterBridge.CharacterStateController.CurrentState.OnAnimationEvent(name);
    }

    private void Show(BattleCueCsv cue)
    {
        var way = new Vector2(Figure.FacesLeft ? -cue.X : cue.X, -cue.Y);
        var at = cue.Slot.Length > 0 ? visual.Point(cue.Slot) : Object.WorldPosition;
        at += (cue.Slot.Length > 0 ? way : way + Figure.Shift) * Object.Scale / Figure.PerUnit;
        var effect = GamePlayHelper.ShowEffect(cue.Effect, CharacterBridge, at, cue.Size);
        if (cue.Seconds > 0 && effect is not null)
        {
            effect.After(cue.Seconds, effect.Finish);
        }

        GameplayCamera.Shake(cue.Shake);
    }
}
