using Effect;

namespace Character;

/// <summary>The state machine of a fighter. It also holds the walking speed.</summary>
public sealed class CharacterStateController : CharacterPart
{
    private const float MOVE_PASS_STAGE_MULTIPLIER = 2;
    private readonly CharacterState?[] states = new CharacterState?[Enum.GetValues<CharacterStateType>().Length];
    private readonly List<CharacterStateType> transitionsQueue = [];
    private readonly List<EffectData> moveSpeedEffects = [];
    private float moveSpeed;
    private bool isPassingStage;

    /// <param name="states">
    /// All states of the fighter. The fighter begins in the first one, unless FirstState is set.
    /// </param>
    public CharacterStateController(params ReadOnlySpan<CharacterState> states)
    {
        CurrentState = states[0];
        FirstState = CurrentState.CharacterStateType;
        foreach (var state in states)
        {
            this.states[(int)state.CharacterStateType] = state;
        }
    }

    /// <summary>Raised after a change of state, except by a new spawn, with the old and the new state.</summary>
    public event Action<CharacterState, CharacterState>? OnAfterStateChange;

    public CharacterActions CharacterActions { get; } = new();

    /// <summary>The state in which the fighter is spawned.</summary>
    public CharacterStateType FirstState { get; set; }

    public CharacterState CurrentState { get; private set; }

    /// <summary>The walking speed in units of the world per second.</summary>
    public float MoveSpeed => isPassingStage ? moveSpeed * MOVE_PASS_STAGE_MULTIPLIER : moveSpeed;

    /// <summary>Resets the state machine for a new spawn.</summary>
    public void InitData()
    {
        moveSpeedEffects.Clear();
        CharacterActions.Reset();
        transitionsQueue.Clear();
        ReloadMoveSpeed(passStage: false);
        foreach (var state in states)
        {
            state?.InitData();
        }

        var firstState = states[(int)FirstState]!;
        CurrentState.ExitBehaviour(firstState);
        CurrentState = firstState;
        CurrentState.EnterBehaviour(firstState);
    }

    /// <summary>Requests another state. The next step enters the first requested one that is possible.</summary>
    public void EnqueueTransition(CharacterStateType type)
    {
        if (IsEnabled && CurrentState.CharacterStateType != CharacterStateType.Die)
        {
            transitionsQueue.Add(type);
        }
    }

    /// <summary>Recalculates the walking speed, which is doubled on the way to the next wave.</summary>
    public void ReloadMoveSpeed(bool passStage)
    {
        isPassingStage = passStage;
        LoadMoveSpeed();
    }

    /// <summary>Called when a timed effect on the walking speed begins or ends.</summary>
    public void OnMoveSpeedEffect(EffectData effect, bool isActive)
    {
        if (isActive)
        {
            moveSpeedEffects.Add(effect);
        }
        else
        {
            moveSpeedEffects.Remove(effect);
        }

        LoadMoveSpeed();
    }

    internal void Step(float dt)
    {
        CurrentState.CheckExitTransition();
        foreach (var type in transitionsQueue)
        {
            if (states[(int)type] is { } nextState && (nextState == CurrentState || nextState.CheckEnterTransition()))
            {
                Enter(nextState);
                break;
            }
        }

        transitionsQueue.Clear();
        CurrentState.UpdateBehaviour(dt);
    }

    protected override void Created()
    {
        foreach (var state in states)
        {
            state?.SetCharacterBridge(CharacterBridge);
        }

        MessengerExtension.Sub(this, MessageId.effect_passive_changed, _ => LoadMoveSpeed());
    }

    private void Enter(CharacterState nextState)
    {
        if (nextState != CurrentState)
        {
            var previousState = CurrentState;
            previousState.ExitBehaviour(nextState);
            CurrentState = nextState;
            nextState.EnterBehaviour(previousState);
            OnAfterStateChange?.Invoke(previousState, nextState);
        }
    }

    private void LoadMoveSpeed() =>
        moveSpeed = EffectHelper.CalculateEffectValue(CharacterBridge.CharacterBehaviour.GetBaseMoveSpeed(), moveSpeedEffects);
}
