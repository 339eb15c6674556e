using Sound;

namespace Gameplay.Mode.Campaign;

/// <summary>The warning before a boss: the ground shakes, and a sign glows where the boss will come from.</summary>
public sealed class BossWarning : Box
{
    private const string Motion = "start";
    private const float Duration = 1.1f;
    private const float PulseTime = 0.18f;

    private readonly FigureView anim = new("effects/warning_mark") { Size = 250, Active = false };

    public BossWarning()
    {
        Active = false;
        Children = [new Box { Anchor = Anchor.At(0.84f, 0.4f), Size = 250, Children = [anim] }];
        Components =
        [
            new TweenReset(anim, static sign => sign.Animate().ScaleTo(1.15f, PulseTime).ScaleTo(1, PulseTime).Loop()),
        ];
    }

    /// <summary>Shows the warning once, unless a sheet is open below the battle.</summary>
    public void Show()
    {
        if (!Game.Options.Draws || Board.IsRaised)
        {
            return;
        }

        Active = false;
        Active = true;
        anim.Figure?.Play(Motion);
        Game.Sound.PlaySound(AudioUtility.GetAudioClip(AudioClipName.quake));
        GameplayCamera.ConstantShake();
        After(Duration, () => Active = false);
    }

    protected override void Disabled()
    {
        GameplayCamera.StopConstantShake();
        Get<TweenReset>()?.Reset();
    }
}
