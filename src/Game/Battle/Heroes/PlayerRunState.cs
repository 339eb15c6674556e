namespace Character;

/// <summary>The state of a hero that walks. It tells the pet when the hero starts and stops.</summary>
public sealed class PlayerRunState : MovingState
{
    public override void EnterBehaviour(CharacterState fromState)
    {
        base.EnterBehaviour(fromState);
        MessengerExtension.Pub(MessageId.player_move, true);
    }

    public override void ExitBehaviour(CharacterState toState) => MessengerExtension.Pub(MessageId.player_move, false);
}
