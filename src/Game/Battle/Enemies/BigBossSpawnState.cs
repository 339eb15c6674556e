using Character;
using Gameplay.Mode;
using Sound;

namespace Enemy;

/// <summary>The state of a big boss that makes its entrance. The game mode decides when this state ends.</summary>
public sealed class BigBossSpawnState : CharacterState
{
    public override CharacterStateType CharacterStateType => CharacterStateType.Spawn;

    public override void EnterBehaviour(CharacterState fromState) => Spine.Play("spawn");

    public override void OnAnimationEvent(string name)
    {
        if (name is "land" or "roar")
        {
            Game.Current.Sound.PlaySound(AudioUtility.GetAudioClip(name == "land" ? "quake" : "giant_roar"));
        }
    }

    public override void CheckExitTransition()
    {
        if (ManagerModeBase.Instance is not { IsSpawningBoss: true })
        {
            Controller.EnqueueTransition(CharacterStateType.Idle);
        }
    }
}
