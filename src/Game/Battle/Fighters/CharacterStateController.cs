using Effect;

namespace Character;

/// <summary>Leads a fighter from state to state, and knows how fast it walks.</summary>
public sealed class CharacterStateController : CharacterPart
{
    private const float MOVE_PASS_STAGE_MULTIPLIER = 2;
    private readonly CharacterState?[] states = new CharacterState?[Enum.GetValues<CharacterStateType>().Length];
    private readonly List<CharacterStateType> transitionsQueue = [];
    private readonly List<EffectData> effects = [];
    private float moveSpeed;
    private bool isPassingStage;

    /// <param name="states">All that it can do; it begins with the first, unless it is told otherwise.</param>
    public CharacterStateController(params ReadOnlySpan<CharacterState> states)
    {
        CurrentState = states[0];
        FirstState = CurrentState.CharacterStateType;
        foreach (var state in states)
        {
            this.states[(int)state.CharacterStateType] = state;
        }
    }

    /// <summary>Raised when it has gone from one state into another.</summary>
    public event Action<CharacterState, CharacterState>? OnAfterStateChange;

    public CharacterActions CharacterActions { get; } = new();

    /// <summary>What it begins a life with.</summary>
    public CharacterStateType FirstState { get; set; }

    public CharacterState CurrentState { get; private set; }

    /// <summary>In units of the world a second.</summary>
    public float MoveSpeed => isPassingStage ? moveSpeed * MOVE_PASS_STAGE_MULTIPLIER : moveSpeed;

    /// <summary>Begins a life.</summary>
    public void InitData()
    {
        effects.Clear();
        CharacterActions.Reset();
        transitionsQueue.Clear();
        ReloadMoveSpeed(passStage: false);
        foreach (var state in states)
        {
            state?.InitData();
        }

        var first = states[(int)FirstState]!;
        CurrentState.ExitBehaviour(first);
        CurrentState = first;
        CurrentState.EnterBehaviour(first);
    }

    /// <summary>Asks for another state. With the next step comes the first that is willing; the dead never are.</summary>
    public void EnqueueTransition(CharacterStateType type)
    {
        if (IsEnabled && CurrentState.CharacterStateType != CharacterStateType.Die)
        {
            transitionsQueue.Add(type);
        }
    }

    /// <summary>Works out how fast it walks: twice as fast on the way to the next wave.</summary>
    public void ReloadMoveSpeed(bool passStage)
    {
        isPassingStage = passStage;
        LoadMoveSpeed();
    }

    /// <summary>An effect on its pace begins, or ends.</summary>
    public void OnMoveSpeedEffect(EffectData effect, bool isActive)
    {
        if (isActive)
        {
            effects.Add(effect);
        }
        else
        {
            effects.Remove(effect);
        }

        LoadMoveSpeed();
    }

    internal void Step(float dt)
    {
        CurrentState.CheckExitTransition();
        foreach (var type in transitionsQueue)
        {
            if (states[(int)type] is { } next && (next == CurrentState || next.CheckEnterTransition()))
            {
                Enter(next);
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

    private void Enter(CharacterState next)
    {
        if (next != CurrentState)
        {
            var previous = CurrentState;
            previous.ExitBehaviour(next);
            CurrentState = next;
            next.EnterBehaviour(previous);
            OnAfterStateChange?.Invoke(previous, next);
        }
    }

    private void LoadMoveSpeed() =>
        moveSpeed = EffectHelper.CalculateEffectValue(CharacterBridge.CharacterBehaviour.GetBaseMoveSpeed(), effects);
}
