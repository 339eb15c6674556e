namespace Base;

/// <summary>The result of an action that gives several rewards.</summary>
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
