using Gameplay.Mode.Message;

namespace Character;

/// <summary>Hero 110: after some blows its lamp is hot, and for a while it strikes with the beam.</summary>
public sealed class Player110SpineBridge(FigureVisual visual, BattleCueCsv[] cues) : CharacterSpineBridge(visual, cues)
{
    private const int Blows = 8;
    private const double BeamTime = 4;
    private double laserEnd;
    private int blows;

    private bool IsLaserMode => Clock.Time < laserEnd;

    public override void InitData()
    {
        base.InitData();
        TurnOffLaserMode();
    }

    /// <summary>Aims with the lamp for so many seconds.</summary>
    public void TurnOnLaserMode(double duration) => laserEnd = Clock.Time + duration;

    public override void PlayIdle()
    {
        if (IsLaserMode && !IsGlad)
        {
            Keep("laser_idle");
        }
        else
        {
            base.PlayIdle();
        }
    }

    public override void PlayRun() => Keep(IsLaserMode ? "laser_run" : "run");

    public override void PlayDash() => Keep(IsLaserMode ? "laser_dash" : "dash");

    public override MotionRun PlayAttackByIndex(int indexAttack, float speed)
    {
        if (!IsLaserMode && ++blows > Blows)
        {
            blows = 0;
            TurnOnLaserMode(BeamTime);
        }

        return IsLaserMode ? Play("laser_attack1", speed) : base.PlayAttackByIndex(indexAttack, speed);
    }

    protected override void Created()
    {
        base.Created();
        WorldMessenger.Sub<SkillRemoveAllActiveObjectMessage>(TurnOffLaserMode).AddTo(this);
    }

    private void TurnOffLaserMode() => laserEnd = blows = 0;
}
