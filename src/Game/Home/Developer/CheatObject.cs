namespace Cheat;

/// <summary>Lets something be there only while the developers' tools are on.</summary>
public sealed class CheatObject : Component
{
    /// <summary>What else comes and goes with it.</summary>
    public IReadOnlyList<Node?> Targets { get; init; } = [];

    protected override void Created()
    {
        MessengerExtension.Sub(this, MessageId.cheat_status_change, _ => OnCheatStatusChange());
        OnCheatStatusChange();
    }

    protected override void Enabled() => OnCheatStatusChange();

    private void OnCheatStatusChange()
    {
        foreach (var target in Targets)
        {
            target?.Active = PlayerService.IsCheating;
        }

        Object.Active = PlayerService.IsCheating;
    }
}
