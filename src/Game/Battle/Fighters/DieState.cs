using Gameplay;
using Gameplay.Mode.Message;
using Sound;

namespace Character;

/// <summary>Falls, each time in its own way, and leaves after a while. Only a new life brings it back.</summary>
/// <param name="seconds">How long it stays.</param>
public sealed class DieState(double seconds) : CharacterState
{
    private const int Clouds = 6;
    private Action? leave;
    private Routine leaving;

    public override CharacterStateType CharacterStateType => CharacterStateType.Die;

    public override bool CanTurn => false;

    public override void EnterBehaviour(CharacterState fromState)
    {
        if (CharacterBridge.CharacterType == CharacterType.Player)
        {
            MessengerExtension.Pub(MessageId.hero_die);
            WorldMessenger.Pub(default(SkillRemoveAllActiveObjectMessage));
            GamePlayHelper.PlayHeroSound(CharacterBridge.HeroId, "die");
        }

        if (CharacterBridge.CharacterType == CharacterType.Enemy)
        {
            Spine.StepBack();
        }

        PlayFall();
        leaving = CharacterBridge.After(seconds, leave ??= CharacterBridge.DeSpawnCharacter);
    }

    /// <summary>A giant is down: everybody feels it.</summary>
    public override void OnAnimationEvent(string name)
    {
        if (name != "land" || !Game.Current.Options.Draws)
        {
            return;
        }

        GameplayCamera.Shake(CameraShakeLevel.Earthquake);
        Game.Current.Sound.PlaySound(AudioUtility.GetAudioClip(AudioClipName.quake));
        var behind = Spine.Figure.FacesLeft ? 1 : -1;
        for (var i = 0; i < Clouds; i++)
        {
            // From the feet to the head, on both sides of the body.
            GamePlayHelper.ShowEffect("effects/dust_puff", CharacterBridge.Object.Position + new Vector2(behind * (i - 1) * 1.2f, 0),
                CharacterBridge.Object.Depth + (i % 2 == 0 ? 0.4f : -0.4f), size: 1.1f + (0.2f * (i % 3)), isMirrored: i % 2 == 0);
        }
    }

    public override void ExitBehaviour(CharacterState toState) => leaving.Stop();

    public override void CheckExitTransition()
    {
    }

    private void PlayFall()
    {
        // Giants are too heavy to fly.
        var way = CharacterBridge.IsBigBoss ? 0 : Game.Current.Looks.Next(4);
        Spine.Play(way == 1 ? "die2" : "die");
        if (way > 1)
        {
            PlayKnockBack();
        }
    }

    // Backward from where it looks, 10 to 49 degrees off the upright; the more level, the weaker.
    private void PlayKnockBack()
    {
        var lean = Game.Current.Looks.Next(10, 50);
        var power = lean < 40 ? Game.Current.Looks.Next(1250, 1375) : Game.Current.Looks.Next(1000, 1250);

        // Who has to get up again stays in the picture.
        power = CharacterBridge.CharacterType == CharacterType.Player ? power * 2 / 3 : power;
        var (x, y) = MathF.SinCos(lean * (MathF.PI / 180));
        Spine.Figure.Throw(new Vector2(Spine.Figure.FacesLeft ? x : -x, -y) * power);
    }
}
