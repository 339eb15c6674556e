namespace Character;

/// <summary>A state of a fighter's state machine.</summary>
public abstract class CharacterState
{
    public abstract CharacterStateType CharacterStateType { get; }

    /// <summary>Whether the AI can turn the fighter to the other side while in this state.</summary>
    public virtual bool CanTurn => true;

    protected CharacterBridge CharacterBridge { get; private set; } = null!;

    protected CharacterStateController Controller => CharacterBridge.CharacterStateController;

    protected CharacterActions Actions => Controller.CharacterActions;

    protected CharacterSpineBridge Spine => CharacterBridge.CharacterSpineBridge;

    protected CharacterStatsBridge Stats => CharacterBridge.CharacterStatsBridge;

    /// <summary>Sets the fighter to which this state belongs.</summary>
    public virtual void SetCharacterBridge(CharacterBridge bridge) => CharacterBridge = bridge;

    /// <summary>Resets the state for a new spawn.</summary>
    public virtual void InitData()
    {
    }

    /// <summary>Whether the fighter can enter this state now.</summary>
    public virtual bool CheckEnterTransition() => true;

    public virtual void EnterBehaviour(CharacterState fromState)
    {
    }

    /// <summary>Advances the state by one physics step.</summary>
    public virtual void UpdateBehaviour(float dt)
    {
    }

    public virtual void ExitBehaviour(CharacterState toState)
    {
    }

    /// <summary>
    /// Requests the next state, by priority: death, freezing, and then what <see cref="ChooseNextState"/> requests.
    /// </summary>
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
            ChooseNextState();
        }
    }

    /// <summary>Called when the animation reaches one of its events, such as the hit of an attack.</summary>
    public virtual void OnAnimationEvent(string name)
    {
    }

    /// <summary>Requests the states that could follow, by priority. To request the current one means to stay.</summary>
    protected virtual void ChooseNextState()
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
