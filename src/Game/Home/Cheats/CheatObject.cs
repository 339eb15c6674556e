namespace Cheat;

/// <summary>Shows the node to which it is added only while cheats are on.</summary>
public sealed class CheatObject : Component
{
    /// <summary>Other nodes that are shown and hidden at the same time.</summary>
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
