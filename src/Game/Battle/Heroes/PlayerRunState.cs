namespace Character;

/// <summary>The hero walks, and its pet follows.</summary>
public sealed class PlayerRunState : MovingState
{
    public override void EnterBehaviour(CharacterState fromState)
    {
        base.EnterBehaviour(fromState);
        MessengerExtension.Pub(MessageId.player_move, true);
    }

    public override void ExitBehaviour(CharacterState toState) => MessengerExtension.Pub(MessageId.player_move, false);
}
