namespace Base;

/// <summary>What became of an action that yields several rewards.</summary>
public sealed class ResultCodeWithRewards : ResultCode
{
    public IReadOnlyList<ResourceItem> Rewards { get; private set; } = [];

    public ResultCodeWithRewards WithLogicCode(int code, IReadOnlyList<ResourceItem>? rewards = null)
    {
        base.WithLogicCode(code);
        Rewards = rewards ?? [];
        return this;
    }
}
