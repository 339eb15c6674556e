/*
 * Swaps the idle, run, dash and attack animations of the hero for beam versions while a time
 * window is open. The window is just an end time compared with the clock, so nothing has to run
 * when it closes. Attacks outside it are counted in PlayAttackByIndex, which opens it; InitData
 * and the message that removes active skill objects close it and clear the count.
 */
using Gameplay.Mode.Message;

namespace Character;

/// <summary>The animations of hero 110, whose lamp becomes a beam for a while after eight attacks.</summary>
public sealed class Player110SpineBridge(FigureVisual visual, BattleCueCsv[] cues) : CharacterSpineBridge(visual, cues)
{
    private const int AttacksBeforeBeam = 8;
    private const double BeamTime = 4;
    private double laserEndTime;
    private int attackCount;

    private bool IsLaserMode => Clock.Time < laserEndTime;

    public override void InitData()
    {
        base.InitData();
        TurnOffLaserMode();
    }

    /// <summary>Switches to the beam for some seconds.</summary>
    public void TurnOnLaserMode(double duration) => laserEndTime = Clock.Time + duration;

    public override void PlayIdle()
    {
        // After a win the base class chooses the idle animation, even if the beam time isn't over.
        if (IsLaserMode && !HasWon)
        {
            EnsurePlaying("laser_idle");
        }
        else
        {
            base.PlayIdle();
        }
    }

    public override void PlayRun() => EnsurePlaying(IsLaserMode ? "laser_run" : "run");

    public override void PlayDash() => EnsurePlaying(IsLaserMode ? "laser_dash" : "dash");

    public override MotionRun PlayAttackByIndex(int indexAttack, float speed)
    {
        // The count goes up only outside the beam, as the first test short-circuits. Attacks 1 to
        // 8 are normal; the ninth makes the count 9, which exceeds 8, so it resets the count and
        // is itself the first beam attack.
        if (!IsLaserMode && ++attackCount > AttacksBeforeBeam)
        {
            attackCount = 0;
            TurnOnLaserMode(BeamTime);
        }

        return IsLaserMode ? Play("laser_attack1", speed) : base.PlayAttackByIndex(indexAttack, speed);
    }

    protected override void Created()
    {
        base.Created();
        WorldMessenger.Sub<SkillRemoveAllActiveObjectMessage>(TurnOffLaserMode).AddTo(this);
    }

    private void TurnOffLaserMode() => laserEndTime = attackCount = 0;
}
