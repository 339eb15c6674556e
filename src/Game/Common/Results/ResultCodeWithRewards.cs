namespace Base;

/// <summary>What became of an action that yields several rewards.</summary>
public sealed class ResultCodeWithRewards
{
    public int LogicCode { get; private set; }

    public IReadOnlyList<ResourceItem> Rewards { get; private set; } = [];

    public ResultCodeWithRewards WithLogicCode(int code, IReadOnlyList<ResourceItem>? rewards = null)
    {
        LogicCode = code;
        Rewards = rewards ?? [];
        return this;
    }
}
