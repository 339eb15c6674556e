using Gameplay;
using Gameplay.Mode.Message;
using Sound;

namespace Character;

/// <summary>
/// The state of a dead fighter, which falls in one of several ways and is removed after a while. Only a new spawn ends
/// this state.
/// </summary>
/// <param name="seconds">Seconds until the fighter is removed.</param>
public sealed class DieState(double seconds) : CharacterState
{
    private const int DustCloudCount = 6;
    private Action? deSpawn;
    private Coroutine removalDelay;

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
            Spine.SendToBack();
        }

        PlayFall();
        removalDelay = CharacterBridge.After(seconds, deSpawn ??= CharacterBridge.DeSpawnCharacter);
    }

    /// <summary>Shakes the camera and raises dust when a big boss hits the ground.</summary>
    public override void OnAnimationEvent(string name)
    {
        if (name != "land" || !Game.Current.Options.Draws)
        {
            return;
        }

        GameplayCamera.Shake(CameraShakeLevel.Earthquake);
        Game.Current.Sound.PlaySound(AudioUtility.GetAudioClip(AudioClipName.quake));
        var dustDirection = Spine.Figure.FacesLeft ? 1 : -1;
        for (var i = 0; i < DustCloudCount; i++)
        {
            // Dust from the feet to the head, on both sides of the body.
            GamePlayHelper.ShowEffect("effects/dust_puff", CharacterBridge.Object.Position + new Vector2(dustDirection * (i - 1) * 1.2f, 0),
                CharacterBridge.Object.Depth + (i % 2 == 0 ? 0.4f : -0.4f), size: 1.1f + (0.2f * (i % 3)), isMirrored: i % 2 == 0);
        }
    }

    public override void ExitBehaviour(CharacterState toState) => removalDelay.Stop();

    public override void CheckExitTransition()
    {
    }

    private void PlayFall()
    {
        // Big bosses are never knocked back.
        var fallVariant = CharacterBridge.IsBigBoss ? 0 : Game.Current.VisualRandom.Next(4);
        Spine.Play(fallVariant == 1 ? "die2" : "die");
        if (fallVariant > 1)
        {
            PlayKnockBack();
        }
    }

    // Throws the body backward, 10 to 49 degrees off the vertical. The throw is weaker at flat angles.
    private void PlayKnockBack()
    {
        var angle = Game.Current.VisualRandom.Next(10, 50);
        var speed = angle < 40 ? Game.Current.VisualRandom.Next(1250, 1375) : Game.Current.VisualRandom.Next(1000, 1250);

        // Heroes are thrown less far, so that they are still in view when they are revived.
        speed = CharacterBridge.CharacterType == CharacterType.Player ? speed * 2 / 3 : speed;
        var (x, y) = MathF.SinCos(angle * (MathF.PI / 180));
        Spine.Figure.Throw(new Vector2(Spine.Figure.FacesLeft ? x : -x, -y) * speed);
    }
}
