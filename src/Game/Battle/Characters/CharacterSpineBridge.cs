using Gameplay;

namespace Character;

/// <summary>
/// Plays the animations of a fighter, reports animation events to its state, and shows the visual effects that go with
/// them.
/// </summary>
/// <param name="visual">The skeleton that is animated.</param>
/// <param name="cues">The visual effects that go with its animations.</param>
/// <param name="overlayMotion">An animation that always plays on top of all others; empty for none.</param>
public class CharacterSpineBridge(FigureVisual visual, BattleCueCsv[] cues, string overlayMotion = "") : CharacterPart
{
    /// <summary>The animation event at which an attack hits or shoots.</summary>
    public const string AttackEvent = "attack";

    /// <summary>The animation events of a hero's own skill. Their meaning differs from hero to hero.</summary>
    public const string SkillEvent = "skill";

    /// <inheritdoc cref="SkillEvent"/>
    public const string Skill1Event = "skill1";

    /// <inheritdoc cref="SkillEvent"/>
    public const string Skill2Event = "skill2";
    private const int HurtTrack = 2;
    private const int OverlayTrack = 3;

    // Hits land at this share of the fighter's height. That is below the middle, so that visual effects don't cover the
    // faces, which are large.
    private const float HitHeightShare = 0.4f;
    private const float UsualHalfWidth = 0.85f;

    // The names of all possible attack animations. No fighter has as many as nine.
    private static readonly string[] AttackMotions = [.. Enumerable.Range(1, 9).Select(static number => $"attack{number}")];

    private readonly int attackCount = Array.FindIndex(AttackMotions, name => !visual.Figure.Has(name));

    public Figure Figure => visual.Figure;

    /// <summary>The point at which hits land, relative to the fighter. It doesn't follow the animation.</summary>
    public Vector2 HitPoint { get; private set; }

    /// <summary>Whether to play the victory animation instead of the idle one.</summary>
    public bool HasWon { get; set; }

    /// <summary>The height of the body, in units of the world before scaling.</summary>
    public float Height { get; private set; }

    /// <summary>How far a large body extends to each side beyond the usual width, before scaling.</summary>
    public float ExtraReach { get; private set; }

    /// <summary>The point in the world from which projectiles start.</summary>
    public Vector2 MuzzlePosition => visual.SlotPosition("muzzle");

    /// <summary>Draws the fighter behind all others, so that a dead one doesn't hide living ones.</summary>
    public void SendToBack() => visual.Layer = WorldLayer.Back;

    /// <summary>Resets the figure for a new spawn.</summary>
    public virtual void InitData()
    {
        visual.Layer = WorldLayer.Actors;
        HasWon = false;
        Figure.Reset();
        Figure.Play(overlayMotion, track: OverlayTrack);
    }

    /// <summary>Plays an animation of the body from its beginning.</summary>
    /// <param name="motion">The name of the animation.</param>
    /// <param name="speed">The playback speed of the whole figure from now on.</param>
    public MotionRun Play(string motion, float speed = 1)
    {
        Figure.Speed = speed;
        return Figure.Play(motion);
    }

    public virtual void PlayIdle() => EnsurePlaying(HasWon ? "victory" : "idle");

    public virtual void PlayRun() => EnsurePlaying("run");

    public virtual void PlayDash() => EnsurePlaying("dash");

    /// <summary>Returns the number of attack animations.</summary>
    public virtual int GetTotalAttack() => attackCount;

    /// <summary>Plays one of the attack animations, counted from 0.</summary>
    public virtual MotionRun PlayAttackByIndex(int indexAttack, float speed) => Play(AttackMotions[indexAttack], speed);

    /// <summary>Plays the hurt animation on top of what the body does.</summary>
    public void PlayHurt() => Figure.Play("hurt", track: HurtTrack);

    /// <summary>Plays an animation of the body, unless it is already playing.</summary>
    protected void EnsurePlaying(string motion)
    {
        Figure.Speed = 1;
        if (!Figure.IsShowing(motion))
        {
            Figure.Play(motion);
        }
    }

    protected override void Created()
    {
        var bounds = Figure.RestBounds;
        Height = -bounds.Top / Figure.UnitsPerWorldUnit;
        ExtraReach = MathF.Max(0, (bounds.Width / 2 / Figure.UnitsPerWorldUnit) - UsualHalfWidth);
        HitPoint = new Vector2(0, bounds.Bottom - (bounds.Height * HitHeightShare)) / Figure.UnitsPerWorldUnit;
        Figure.EventRaised += OnEvent;
    }

    private void OnEvent(MotionRun run, string name)
    {
        foreach (var cue in cues)
        {
            if (cue.Event == name && (cue.Motion.Length == 0 || Figure.IsShowing(cue.Motion)))
            {
                ShowCue(cue);
            }
        }

        CharacterBridge.CharacterStateController.CurrentState.OnAnimationEvent(name);
    }

    private void ShowCue(BattleCueCsv cue)
    {
        var offset = new Vector2(Figure.FacesLeft ? -cue.X : cue.X, -cue.Y);
        var position = cue.Slot.Length > 0 ? visual.SlotPosition(cue.Slot) : Object.WorldPosition;
        position += (cue.Slot.Length > 0 ? offset : offset + Figure.PoseOffset) * Object.Scale / Figure.UnitsPerWorldUnit;
        var effect = GamePlayHelper.ShowEffect(cue.Effect, CharacterBridge, position, cue.Size);
        if (cue.Seconds > 0 && effect is not null)
        {
            effect.After(cue.Seconds, effect.Finish);
        }

        GameplayCamera.Shake(cue.Shake);
    }
}
