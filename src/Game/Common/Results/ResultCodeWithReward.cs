namespace Base;

/// <summary>The result of an action that gives one reward.</summary>
public sealed class ResultCodeWithReward
{
    public int LogicCode { get; private set; }

    public ResourceItem? Reward { get; private set; }

    public ResultCodeWithReward WithLogicCode(int code, ResourceItem? reward = null)
    {
        LogicCode = code;
        Reward = reward;
        return this;
    }
}
