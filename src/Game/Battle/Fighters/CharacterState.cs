namespace Character;

/// <summary>One of the things that a fighter can be doing.</summary>
public abstract class CharacterState
{
    public abstract CharacterStateType CharacterStateType { get; }

    /// <summary>Whether the fighter looks where it wants to go meanwhile.</summary>
    public virtual bool CanTurn => true;

    protected CharacterBridge CharacterBridge { get; private set; } = null!;

    protected CharacterStateController Controller => CharacterBridge.CharacterStateController;

    protected CharacterActions Actions => Controller.CharacterActions;

    protected CharacterSpineBridge Spine => CharacterBridge.CharacterSpineBridge;

    protected CharacterStatsBridge Stats => CharacterBridge.CharacterStatsBridge;

    /// <summary>Learns whose state it is.</summary>
    public virtual void SetCharacterBridge(CharacterBridge bridge) => CharacterBridge = bridge;

    /// <summary>Forgets what was in another life.</summary>
    public virtual void InitData()
    {
    }

    /// <summary>Whether it can begin now.</summary>
    public virtual bool CheckEnterTransition() => true;

    public virtual void EnterBehaviour(CharacterState fromState)
    {
    }

    /// <summary>Goes on for a step.</summary>
    public virtual void UpdateBehaviour(float dt)
    {
    }

    public virtual void ExitBehaviour(CharacterState toState)
    {
    }

    /// <summary>Asks for what should follow: to fall, to freeze, or what its own rule says. The dead don't freeze.</summary>
    public virtual void CheckExitTransition()
    {
        if (Stats.IsDead())
        {
            Controller.EnqueueTransition(CharacterStateType.Die);
        }
        else if (Actions.Freeze)
        {
            Controller.EnqueueTransition(CharacterStateType.Freeze);
        }
        else
        {
            ChooseNext();
        }
    }

    /// <summary>A motion has come to a moment for which somebody waits, such as the blow of an attack.</summary>
    public virtual void OnAnimationEvent(string name)
    {
    }

    /// <summary>Asks for the states that should follow, the dearest first. Asking for itself means to stay.</summary>
    protected virtual void ChooseNext()
    {
        if (Actions.Skill)
        {
            Controller.EnqueueTransition(CharacterStateType.Skill);
        }

        if (Actions.Attack)
        {
            Controller.EnqueueTransition(CharacterStateType.Attack);
        }

        if (Actions.CanDash)
        {
            Controller.EnqueueTransition(CharacterStateType.Dash);
        }

        Controller.EnqueueTransition(Actions.Movement != 0 ? CharacterStateType.Run : CharacterStateType.Idle);
    }
}
