using Gameplay;
using Gameplay.Mode.Message;

namespace Character;

/// <summary>Falls, each time in its own way, and leaves after a while. Only a new life brings it back.</summary>
/// <param name="seconds">How long it stays.</param>
public sealed class DieState(double seconds) : CharacterState
{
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

        PlayFall();
        leaving = CharacterBridge.After(seconds, leave ??= CharacterBridge.DeSpawnCharacter);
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
